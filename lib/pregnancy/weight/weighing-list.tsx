/*
 * Lists the weighings, each with its day, the age of the pregnancy on that day and the change
 * since the weighing before. WeighingList finds the earlier weight by position and hands it to
 * Weighing, which draws the row inside LogList. That lookup holds only while the entries are
 * sorted newest first.
 */
import { StyleSheet, View } from 'react-native';

import { dueDateOf, gestationalAge } from '@/data/pregnancy/pregnancy-calendar';
import { calendarText } from '@/data/time/calendar-text';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

import { LogList } from '../entries/log-list';
import type { PregnancyEntry } from '../entries/pregnancy-entries';
import type { PregnancyProfile } from '../record/pregnancy-profile';
import { gainBetween } from './weight-gain';
import { gainText, weightText } from './weight-text';

/**
 * Anything less would round to nothing at one decimal of a kilogram, and a badge that tells of no
 * change is left out.
 */
const LEAST_CHANGE_KG = 0.05;

interface WeighingListProps {
  baby: PregnancyProfile;
  /** Newest first. */
  weighings: readonly PregnancyEntry<'weight'>[];
}

/**
 * The weighing before stands one place further down, and the oldest one is compared with the
 * weight before the pregnancy. With 66 and 65 kg logged and 62 before, the rows show a gain of 1
 * and of 3.
 */
export function WeighingList({ baby: { id, pregnancy }, weighings }: WeighingListProps) {
  return (
    <LogList babyId={id} entries={weighings}>
      {(weighing, index) => (
        <Weighing
          weighing={weighing}
          earlierKg={weighings[index + 1]?.data.kg ?? pregnancy.prePregnancyKg}
          due={dueDateOf(pregnancy)}
        />
      )}
    </LogList>
  );
}

interface WeighingProps {
  weighing: PregnancyEntry<'weight'>;
  earlierKg: number | undefined;
  due: Date;
}

function Weighing({ weighing: { data, startedAt }, earlierKg, due }: WeighingProps) {
  const { t, language } = useTranslation();
  const { colors, radius, space } = useTheme();
  const { weight } = useSettings();
  const { soft, on } = colors.activity.pregnancy;
  const { weeks, days } = gestationalAge(due, startedAt);
  // Without an earlier weight the change counts as 0, which stays under the least change and so
  // hides the badge.
  const change = earlierKg ? gainBetween(earlierKg, data.kg) : 0;
  return (
    <>
      <View style={styles.texts}>
        <AppText variant="bodyBold">{weightText(data.kg, weight)}</AppText>
        <AppText variant="caption" muted>
          {`${calendarText(startedAt, 'dayAndMonth', language)} · ${t('pregnancy.weekShort', { weeks, days })}`}
        </AppText>
      </View>
      {Math.abs(change) >= LEAST_CHANGE_KG && (
        <View
          style={{
            backgroundColor: soft,
            borderRadius: radius.pill,
            paddingHorizontal: space.sm,
            paddingVertical: space.xs,
          }}
        >
          <AppText variant="tag" color={on}>
            {gainText(change, weight)}
          </AppText>
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1 },
});
