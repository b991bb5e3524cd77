/*
 * Shows how long something has been running, as centred text in the colour of its activity kind.
 * TickingText hands `textAt` a time, and its distance from `since` is formatted as a stopwatch.
 */
import { StyleSheet } from 'react-native';

import { formatStopwatch } from '@/data/time/format-time';
import { Breathing } from '@/ui/kit/breathing';
import { TickingText } from '@/ui/kit/ticking-text';
import type { PaletteName } from '@/ui/theme/theme';
import { useTheme } from '@/ui/theme/theme-context';

interface BreathingStopwatchProps {
  kind: PaletteName;
  /** Epoch milliseconds. */
  since: number;
}

/** The time that something has been running, large. */
export function BreathingStopwatch({ kind, since }: BreathingStopwatchProps) {
  const { colors } = useTheme();
  // Both times are in milliseconds but the formatter gets seconds: 90,000 ms after `since` it is
  // given 90.
  return (
    <Breathing active>
      <TickingText
        variant="display"
        color={colors.activity[kind].on}
        textAt={(now) => formatStopwatch((now - since) / 1000)}
        style={styles.text}
      />
    </Breathing>
  );
}

const styles = StyleSheet.create({
  text: { textAlign: 'center' },
});
