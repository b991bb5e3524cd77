import { StyleSheet, View } from 'react-native';

import { BREAST_SIDES, type BreastSide } from '@/data/entry/entry';
import { useTheme } from '@/ui/theme/theme-context';

import { BreastSideButton } from './breast-side-button';

interface BreastStartButtonsProps {
  /** The side of the feed before, after which the other one is suggested. */
  last?: BreastSide | null;
  /** They stand in a card. */
  narrow?: boolean;
  onPress: (side: BreastSide) => void;
}

/** Begins to time either side. */
export function BreastStartButtons({ last, narrow, onPress }: BreastStartButtonsProps) {
  const { space } = useTheme();
  return (
    <View style={[styles.row, { gap: space.md }]}>
      {BREAST_SIDES.map((side) => (
        <BreastSideButton
          key={side}
          side={side}
          named
          narrow={narrow}
          suggested={Boolean(last) && last !== side}
          onPress={() => onPress(side)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap' },
});
