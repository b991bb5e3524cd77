import { StyleSheet, View } from 'react-native';

import { twoDigits } from '@/data/time/dates';

import { BoxedText } from './boxed-text';
import { ROW_HEIGHT } from './wheel-rows';

/** One row of a wheel; `faint` outside of the band. The wheel itself says its value. */
export function WheelNumber({ value, faint = false }: { value: number; faint?: boolean }) {
  return (
    <View aria-hidden style={styles.row}>
      <BoxedText height={ROW_HEIGHT} variant="title" muted={faint} style={faint && styles.faint}>
        {twoDigits(value)}
      </BoxedText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: ROW_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  faint: { opacity: 0.45 },
});
