import { scheduleTitle } from '@/data/entry/schedule-title';
import { useTranslation } from '@/i18n/i18n';
import { PickerSheet } from '@/ui/form/picker-sheet';

import { possibleDays, type ScheduleItem } from './schedule';

interface VisitDayPickerProps {
  birth: Date;
  /** None while nothing is asked. */
  visit: ScheduleItem | null;
  /** Gets no day when the question is closed. */
  onAnswer: (day: Date | null) => void;
}

/** Asks on which day an overdue visit took place, beginning with the day on which it was due. */
export function VisitDayPicker({ birth, visit, onAnswer }: VisitDayPickerProps) {
  const { t } = useTranslation();
  const now = new Date();
  const days = visit && possibleDays(visit, birth, now);
  return (
    <PickerSheet
      visible={visit !== null}
      mode="date"
      title={visit ? t('checkups.whichDay', { visit: scheduleTitle(visit, t) }) : ''}
      value={visit?.due ?? now}
      minimumDate={days?.first}
      maximumDate={days?.last}
      confirmLabel={t('common.save')}
      onCancel={() => onAnswer(null)}
      onConfirm={onAnswer}
    />
  );
}
