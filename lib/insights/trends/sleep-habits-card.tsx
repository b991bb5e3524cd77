/*
 * Shows which habits were noted most often with the sleeps of a period. The tallies come ready
 * sorted from `sleepHabits`, and a group without notes is left out. When no group has any, the
 * whole card disappears.
 */
import { StyleSheet, View } from 'react-native';

import type { Entry } from '@/data/entry/entry';
import { sum } from '@/data/values/statistics';
import { textOfCode, useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

import { HABIT_GROUPS, sleepHabits } from './sleep-habits';
import { TitledCard } from './titled-card';
import type { Period } from './trends';

/**
 * Per group. The tallies are sorted by frequency, so cutting the list keeps the most frequent.
 */
const SHOWN = 3;

/** How the baby fell asleep, where, and how it woke up, as far as anybody noted it. */
export function SleepHabitsCard({ entries, from, to }: Period & { entries: readonly Entry[] }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const habits = sleepHabits(entries, from, to);
  if (!habits) return null;

  return (
    <TitledCard section="sleep" title={t('trends.habits.title')}>
      {HABIT_GROUPS.filter((group) => habits[group].length > 0).map((group) => {
        // Counts the values beyond the shown ones too, so the shares stay honest: with 5, 3, 1 and
        // 1 the rows read 5, 3 and 1 of 10. Sleeps without a note in this group are not part of
        // it.
        const total = sum(habits[group].map(({ count }) => count));
        return (
          <View key={group} accessible>
            <AppText variant="caption" muted>
              {t(`sleep.${group}Title`)}
            </AppText>
            {habits[group].slice(0, SHOWN).map(({ value, count }) => (
              <View key={value} style={[styles.row, { gap: space.sm }]}>
                <AppText style={styles.label}>{textOfCode(t, `sleep.${group}`, value)}</AppText>
                <AppText variant="bodyBold">{t('trends.habits.of', { n: count, total })}</AppText>
              </View>
            ))}
          </View>
        );
      })}
      <AppText variant="caption" muted>
        {t('trends.habits.hint')}
      </AppText>
    </TitledCard>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 28, flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1 },
});
