import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';

import { AppText } from '../kit/app-text';
import { IconButton } from '../kit/icon-button';
import { useTheme } from '../theme/theme-context';
import { titleScale, titleSize } from './title-size';

export const HELP_SIZE = 36;
const HELP_REACH = 8;
/** Between two words, as a part of the font size. */
const WORD_GAP = 0.25;

interface ScreenTitleProps {
  title: string;
  /** The width that the title has for itself. */
  room: number;
  /** With a help button after the last word. */
  help?: { expanded: boolean; onPress: () => void };
}

export function ScreenTitle({ title, room, help }: ScreenTitleProps) {
  const { t } = useTranslation();
  const { colors, fontSize, space } = useTheme();
  const size = titleSize(title, room, fontSize);
  const text = { variant: 'display', maxFontSizeMultiplier: titleScale(title, room, size) } as const;
  const smaller = size < fontSize.display && { fontSize: size, lineHeight: Math.round(size * 1.15) };

  if (!help) {
    return (
      <AppText role="heading" {...text} style={[styles.fill, smaller]}>
        {title}
      </AppText>
    );
  }

  // The last word and the button are one unit, so that the button never stands alone on a line. The first word speaks
  // for all of them.
  const words = title.split(' ').map((word, index) => (
    <AppText
      key={index}
      {...text}
      style={[styles.word, smaller]}
      {...(index === 0 ? { role: 'heading', 'aria-label': title } : { 'aria-hidden': true })}
    >
      {word}
    </AppText>
  ));
  const last = words.pop();
  return (
    <View style={[styles.fill, styles.words, { columnGap: size * WORD_GAP }]}>
      {words}
      <View style={[styles.lastWord, { gap: space.xs }]}>
        {last}
        <IconButton
          icon="info"
          label={t('common.help')}
          size={HELP_SIZE}
          background={help.expanded ? colors.surfaceMuted : undefined}
          hitSlop={HELP_REACH}
          aria-expanded={help.expanded}
          onPress={help.onPress}
          style={{ marginTop: Math.round(size * 0.06) }}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // A browser would rather push the close button out than break a long word.
  fill: { flex: 1, minWidth: 0 },
  words: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  word: { flexShrink: 1, minWidth: 0 },
  lastWord: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%' },
});
