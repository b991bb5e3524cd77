/*
 * Reads when the baby's entries started, counts the streak of days up to today and shows it beside
 * a flame. Until the query has answered, and for a streak below two, it renders nothing.
 */
import { StyleSheet, View } from 'react-native';

import { useLaterQuery } from '@/data/diary/live-query';
import { listEntryStartsSince } from '@/data/records/entries';
import { addDays } from '@/data/time/dates';
import { useTranslation } from '@/i18n/i18n';
import { currentStreak } from '@/insights/current-streak';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

/**
 * Negative, so that `addDays` goes back from today. Entries from before that day aren't read,
 * which also limits how long a streak can be found.
 */
const LOOK_BACK = -365;

/** For how many days in a row the diary has been kept; from the second day on. */
export function HomeStreakPill({ babyId, dayStart }: { babyId: string; dayStart: number }) {
  const { t } = useTranslation();
  const { colors, radius, space } = useTheme();
  const streak = useLaterQuery(
    async (db) => {
      // The same day start serves as the end of the window and as the day the streak is counted
      // to. It is among the dependencies, so a new day runs the query again.
      const today = new Date(dayStart);
      return currentStreak(await listEntryStartsSince(db, babyId, addDays(today, LOOK_BACK)), today);
    },
    [babyId, dayStart],
  );
  // Covers the missing result while loading as well as streaks of 0 and 1.
  if (!streak || streak < 2) return null;

  const palette = colors.meaning.encouragement;
  const look = {
    gap: space.xs,
    paddingHorizontal: space.sm,
    borderRadius: radius.pill,
    backgroundColor: palette.soft,
  };
  // The label speaks the whole phrase with its count, because the bare number on the screen says
  // little when read aloud.
  return (
    <View accessible role="img" aria-label={t('home.streak', { count: streak })} style={[styles.pill, look]}>
      <Icon name="flame" size="sm" color={palette.on} />
      <AppText variant="label" color={palette.on}>
        {streak}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: { flexDirection: 'row', alignItems: 'center', paddingVertical: 6 },
});
