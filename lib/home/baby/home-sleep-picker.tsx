import type { Entry } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import { earliestToggle } from '@/editor/timers';
import { useTranslation } from '@/i18n/i18n';
import { PickerSheet } from '@/ui/form/picker-sheet';

/** When a sleep started or ended, asked at `at` with what was on the screen then. */
export interface SleepQuestion {
  at: Date;
  lastSleep: Entry<'sleep'> | null;
}

interface HomeSleepPickerProps {
  baby: Baby;
  now: number;
  /** None while nothing is asked. */
  question: SleepQuestion | null;
  onCancel: () => void;
  /** `running` is the sleep that the answer ends; none for one that starts. */
  onAnswer: (at: Date, running: Entry<'sleep'> | null) => void;
}

export function HomeSleepPicker({ baby, now, question, onCancel, onAnswer }: HomeSleepPickerProps) {
  const { t } = useTranslation();
  const { at, lastSleep } = question ?? { at: new Date(now), lastSleep: null };
  const running = lastSleep?.endedAt ? null : lastSleep;
  return (
    <PickerSheet
      visible={question !== null}
      mode="datetime"
      title={t(running ? 'sleep.stop' : 'sleep.start')}
      value={at}
      minimumDate={baby.birthDate}
      minimumTime={lastSleep ? earliestToggle(lastSleep) : undefined}
      maximumDate="now"
      confirmLabel={t('common.save')}
      onCancel={onCancel}
      onConfirm={(time) => onAnswer(time, running)}
    />
  );
}
