/*
 * Shows how many badges are earned out of all, as a large number, a bar and a mascot. Number and
 * bar follow one running count, while the mascot goes by the final figure and so has its mood from
 * the start.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { Bob } from '@/studio/motion/bob';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { Mascot } from '@/ui/kit/mascot';
import { FillBar } from '@/ui/kit/progress-bar';
import { useTheme } from '@/ui/theme/theme-context';

import { useRunningCount } from './running-count';

/** How many of all badges are earned. */
export function EarnedCard({ earned, total }: { earned: number; total: number }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const palette = colors.meaning.highlight;
  // The text rounds this and the bar takes it as it is: at 4.5 of 17 the text says 5 and the bar
  // stands at about 0.26.
  const count = useRunningCount(earned, 200);
  return (
    <Card background={palette.base} style={[styles.card, { gap: space.md, padding: space.md }]}>
      <Bob distance={4} duration={1800}>
        <Mascot size={72} mood={earned > 0 ? 'proud' : 'excited'} />
      </Bob>
      <View style={[styles.texts, { gap: space.xs }]}>
        <AppText variant="display" color={palette.on}>
          {Math.round(count)}
          <AppText variant="title" color={palette.onMuted}>{` / ${total}`}</AppText>
        </AppText>
        <FillBar share={count / total} color={palette.depth} />
        <AppText variant="caption" color={palette.onMuted}>
          {t('celebrate.achievements.hint')}
        </AppText>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
});
