/*
 * Turns a text with tagged citations into one caption. `splitCitations` cuts the text into
 * stretches: plain ones stay strings, and those with a known source become nested link texts that
 * open their entry in `SOURCES`.
 */
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { openPage } from '@/platform/links/open-page';
import { spokenName } from '@/platform/screen/shown-name';

import { AppText } from '../kit/app-text';
import { useTheme } from '../theme/theme-context';
import { SOURCES } from './sources';
import { splitCitations } from './split-citations';

interface SourceNoteProps {
  /**
   * Tagged like `From <whoGrowth>WHO</whoGrowth>.`, which gives three stretches, the middle one a
   * link.
   */
  text: string;
  style?: StyleProp<TextStyle>;
}

/** A caption that names the sources of a screen's advice, each a link to its page. */
export function SourceNote({ text, style }: SourceNoteProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  // The index serves as key because one source may be cited twice in a text. The caller's `style`
  // comes last and can override the centring.
  return (
    <AppText variant="caption" muted style={[styles.note, style]}>
      {splitCitations(text).map(({ text: words, source }, index) =>
        source ? (
          <AppText
            key={index}
            variant="caption"
            color={colors.primary}
            role="link"
            {...spokenName(t('sources.open', { name: t(`sources.${source}`) }))}
            onPress={() => openPage(SOURCES[source])}
            style={styles.link}
          >
            {words}
          </AppText>
        ) : (
          words
        ),
      )}
    </AppText>
  );
}

const styles = StyleSheet.create({
  note: { textAlign: 'center' },
  link: { textDecorationLine: 'underline' },
});
