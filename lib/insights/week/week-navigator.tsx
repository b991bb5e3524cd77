/*
 * Steps through the history by whole weeks and opens a date picker from the title between the
 * arrows. It holds no state: the week shown follows from `selected`, and each step hands the
 * parent a new day, kept between `firstDay` and `today`.
 */
import { StyleSheet, View } from 'react-native';

import { calendarText } from '@/data/time/calendar-text';
import { addDays } from '@/data/time/dates';
import { clamp } from '@/data/values/statistics';
import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { IconButton } from '@/ui/kit/icon-button';
import { useTheme } from '@/ui/theme/theme-context';

import { daysLater, type HistoryDays, mondayOf } from '../history/history-days';

interface WeekNavigatorProps extends HistoryDays {
  onSelect: (day: number) => void;
  onPickDate: () => void;
}

export function WeekNavigator({ firstDay, today, selected, onSelect, onPickDate }: WeekNavigatorProps) {
  const { t, language } = useTranslation();
  const { colors, minTouch } = useTheme();
  const monday = mondayOf(selected);
  // The weekday is kept where possible. From a Friday, a step into the current week on a Wednesday
  // would land two days ahead, so it ends on `today` instead.
  const move = (days: number) => onSelect(clamp(daysLater(selected, days), firstDay, today));
  const button = { size: minTouch, iconSize: 'md', color: colors.text } as const;

  // The next arrow is there only if the following Monday has come. An empty view of the same width
  // takes its place, or the title would move off centre.
  return (
    <View style={styles.row}>
      <IconButton {...button} icon="chevronLeft" label={t('history.prevWeek')} onPress={() => move(-7)} />
      <Pressable
        role="button"
        accessibilityHint={t('history.pickDate')}
        onPress={onPickDate}
        style={({ pressed }) => [styles.middle, { minHeight: minTouch }, pressed && styles.pressed]}
      >
        <AppText variant="title" oneLine>
          {weekRange(new Date(monday), language)}
        </AppText>
        {monday === mondayOf(today) && (
          <AppText variant="caption" muted>
            {t('history.thisWeek')}
          </AppText>
        )}
      </Pressable>
      {daysLater(monday, 7) <= today ? (
        <IconButton {...button} icon="chevronRight" label={t('history.nextWeek')} onPress={() => move(7)} />
      ) : (
        <View style={{ width: minTouch }} />
      )}
    </View>
  );
}

/** One month is named once, where the language has it: "14 – 20 sept", "Sep 14 – 20". */
function weekRange(monday: Date, language: string): string {
  // Six days on, not seven: the range includes its last day.
  const sunday = addDays(monday, 6);
  const first = calendarText(monday, 'dayAndMonth', language);
  const last = calendarText(sunday, 'dayAndMonth', language);
  // Across two months both names are needed, as in "Aug 31 – Sep 6".
  if (monday.getMonth() !== sunday.getMonth()) return `${first} – ${last}`;
  // A leading digit shows that the language puts the day before the month. The month then stays
  // with the Sunday, otherwise with the Monday.
  return /^\d/.test(last) ? `${monday.getDate()} – ${last}` : `${first} – ${sunday.getDate()}`;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
});
