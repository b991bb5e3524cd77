import { scheduleTitle } from '@/data/entry/schedule-title';
import { calendarDaysBetween } from '@/data/time/dates';
import { useTranslation } from '@/i18n/i18n';
import { PickerSheet } from '@/ui/form/picker-sheet';

import { OVERDUE_DAYS, possibleDays, type ScheduleItem } from './schedule';

interface VisitDayPickerProps {
  /** None while nothing is asked. */
  visit: ScheduleItem | null;
  /** Gets no day when the question is closed. */
  onAnswer: (day: Date | null) => void;
}

/**
 * Asks on which day an overdue visit took place. It begins with today while the visit is only a little late, and later
 * with the day on which it was due.
 */
export function VisitDayPicker({ visit, onAnswer }: VisitDayPickerProps) {
  const { t } = useTranslation();
  const now = new Date();
  const days = visit && possibleDays(visit, now);
  const longAgo = visit !== null && calendarDaysBetween(visit.due, now) > OVERDUE_DAYS;
  return (
    <PickerSheet
      visible={visit !== null}
      mode="date"
      title={visit ? t('checkups.whichDay', { visit: scheduleTitle(visit, t) }) : ''}
      value={longAgo ? visit.due : (days?.last ?? now)}
      minimumDate={days?.first}
      maximumDate={days?.last}
      confirmLabel={t('common.save')}
      onCancel={() => onAnswer(null)}
      onConfirm={onAnswer}
    />
  );
}
