import { Pressable, StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';

import { AppText } from '../kit/app-text';
import { Icon } from '../kit/icon';
import { useTheme } from '../theme/theme-context';
import { titleSize } from './title-size';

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
  const { fontSize, space } = useTheme();
  const size = titleSize(title, room, fontSize);
  const smaller = size < fontSize.display && { fontSize: size, lineHeight: Math.round(size * 1.15) };

  if (!help) {
    return (
      <AppText role="heading" variant="display" style={[styles.fill, smaller]}>
        {title}
      </AppText>
    );
  }

  // The last word and the button are one unit, so that the button never stands alone on a line. The first word speaks
  // for all of them.
  const words = title.split(' ').map((word, index) => (
    <AppText
      key={index}
      variant="display"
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
        <HelpButton {...help} marginTop={Math.round(size * 0.06)} />
      </View>
    </View>
  );
}

interface HelpButtonProps {
  expanded: boolean;
  onPress: () => void;
  marginTop: number;
}

function HelpButton({ expanded, onPress, marginTop }: HelpButtonProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={t('common.help')}
      aria-expanded={expanded}
      hitSlop={HELP_REACH}
      onPress={onPress}
      style={[styles.help, { marginTop, backgroundColor: expanded ? colors.surfaceMuted : 'transparent' }]}
    >
      <Icon name="info" size="sm" color={colors.textMuted} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  words: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  word: { flexShrink: 1 },
  lastWord: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%' },
  help: {
    width: HELP_SIZE,
    height: HELP_SIZE,
    borderRadius: HELP_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
