import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { ChunkyButton } from '../kit/chunky-button';
import { useTheme } from '../theme/theme-context';

interface StepNavProps {
  index: number;
  count: number;
  onIndex: (index: number) => void;
  backLabel: string;
  nextLabel: string;
  /** In place of Next on the last step. */
  last: ReactNode;
}

/** The way through a `StepDeck`, for the bar at the bottom of its screen. */
export function StepNav({ index, count, onIndex, backLabel, nextLabel, last }: StepNavProps) {
  const { space } = useTheme();
  return (
    <View style={[styles.row, { gap: space.sm }]}>
      {index > 0 && (
        <ChunkyButton
          variant="secondary"
          label={backLabel}
          onPress={() => onIndex(index - 1)}
          style={styles.back}
        />
      )}
      <View style={styles.onward}>
        {index < count - 1 ? (
          // Another button than the last one, which a double press on Next mustn't reach.
          <ChunkyButton key="next" label={nextLabel} onPress={() => onIndex(index + 1)} />
        ) : (
          last
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  back: { flex: 1 },
  onward: { flex: 2 },
});
