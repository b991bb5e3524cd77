import { StyleSheet, View } from 'react-native';

import { useTheme } from '@/ui/theme/theme-context';

const HEIGHT = 10;

interface ProgressBarProps {
  label: string;
  value: number;
  max: number;
  /** How full it is drawn, from 0 to 1, where that is finer than the value. */
  share?: number;
  color: string;
}

/** For a coloured card. */
export function ProgressBar({ label, value, max, share = value / max, color }: ProgressBarProps) {
  const { colors } = useTheme();
  return (
    <View
      accessible
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={max}
      aria-valuenow={value}
      style={[styles.bar, { backgroundColor: colors.surface }]}
    >
      <View
        style={[styles.bar, { width: `${Math.round(Math.min(1, share) * 100)}%`, backgroundColor: color }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: HEIGHT, borderRadius: HEIGHT / 2 },
});
