/*
 * Shows the gain up to the latest weighing beside the range that is usual for that time. The
 * missing pieces are dealt with one after the other, first the BMI group, then the weighing, then
 * the range, so the figures below can count on all of them. Everything is reckoned in kilograms
 * and put into the user's unit only when it is shown.
 */
import { StyleSheet, View } from 'react-native';

import { dueDateOf, gestationalAge } from '@/data/pregnancy/pregnancy-calendar';
import type { PregnancyRecord } from '@/data/records/baby';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { useTheme } from '@/ui/theme/theme-context';

import { bmiGroupOf, gainBetween, gainRangeAt, gainStatus, type Weighed } from './weight-gain';
import { gainText, weightText } from './weight-text';

interface GainSummaryProps {
  pregnancy: PregnancyRecord;
  /**
   * Undefined as long as nothing has been weighed.
   */
  latest: Weighed | undefined;
  /** Something more serious stands above it already. */
  alarmed: boolean;
}

export function GainSummary({ pregnancy, latest, alarmed }: GainSummaryProps) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const { weight } = useSettings();
  const palette = colors.activity.pregnancy;

  const group = bmiGroupOf(pregnancy);
  // This is the one gap that the user can fill on the spot, by giving the weight before or the
  // height, so it gets a hint. The others show nothing.
  if (!group) return <AppText muted>{t('pregnancy.weight.needBase')}</AppText>;
  // A group already implies a weight before the pregnancy. Asking again narrows the type for
  // gainBetween.
  if (!latest || !pregnancy.prePregnancyKg) return null;
  // Of the day of the weighing: the weeks since then have brought a gain of their own.
  const age = gestationalAge(dueDateOf(pregnancy), latest.at);
  // With one baby and a normal BMI, week 20 gives about 3.35 to 5.63 kg. It is null for an
  // underweight mother of twins, for whom there is no range to compare with.
  const range = gainRangeAt(group, age.weeks, pregnancy.babies);
  if (!range) return null;
  const gain = gainBetween(pregnancy.prePregnancyKg, latest.kg);

  return (
    <Card background={palette.base} style={{ gap: space.sm }}>
      <View style={[styles.figures, { columnGap: space.md, rowGap: space.sm }]}>
        <View>
          <AppText variant="caption" color={palette.onMuted}>
            {t('pregnancy.weight.gainSoFar')}
          </AppText>
          <AppText variant="display" color={palette.on}>
            {gainText(gain, weight)}
          </AppText>
        </View>
        <View style={[styles.usual, { gap: space.xs }]}>
          <AppText variant="caption" color={palette.onMuted}>
            {t('pregnancy.weight.usualAt', { week: age.currentWeek })}
          </AppText>
          <AppText variant="bodyBold" color={palette.on}>
            {range.map((bound) => weightText(bound, weight)).join('–')}
          </AppText>
        </View>
      </View>
      {!alarmed && (
        <AppText variant="caption" color={palette.on}>
          {t(`pregnancy.weight.status.${gainStatus(gain, range)}`)}
        </AppText>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  figures: { flexDirection: 'row', flexWrap: 'wrap' },
  // Where the gain leaves it less, it stands below.
  usual: { flexGrow: 1, flexBasis: '45%' },
});
