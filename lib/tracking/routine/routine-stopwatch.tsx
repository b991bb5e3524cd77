/*
 * Shows a start button while since is null, and otherwise the running stopwatch with a stop
 * button. It holds no state: both presses go to the parent, and the view switches when since
 * changes.
 */
import { View } from 'react-native';

import { BreathingStopwatch } from '@/editor/breathing-stopwatch';
import { FormButton } from '@/editor/form-button';
import { useTranslation } from '@/i18n/i18n';
import { useTheme } from '@/ui/theme/theme-context';

interface RoutineStopwatchProps {
  /** Epoch milliseconds; none while it doesn't run. */
  since: number | null;
  onStart: () => void;
  onStop: () => void;
}

export function RoutineStopwatch({ since, onStart, onStop }: RoutineStopwatchProps) {
  const { t } = useTranslation();
  const { space } = useTheme();
  // Compared with null and not by truthiness, so that any number, even 0, counts as running.
  if (since === null) {
    return <FormButton kind="routine" label={t('routine.startTimer')} onPress={onStart} />;
  }
  return (
    <View style={{ gap: space.sm }}>
      <BreathingStopwatch kind="routine" since={since} />
      <FormButton kind="routine" label={t('routine.stopTimer')} onPress={onStop} />
    </View>
  );
}
