import { View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { BreathingStopwatch } from '@/tracking/entry/breathing-stopwatch';
import { FormButton } from '@/tracking/entry/form-button';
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
