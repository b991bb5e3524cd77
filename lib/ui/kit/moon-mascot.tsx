/*
 * Draws the moon from theme colours on a grid of 46 units, the same as the cloud's, so that one
 * size suits both.
 */
import { View } from 'react-native';
import { Circle, Path, Svg } from 'react-native-svg';

import { useTheme } from '../theme/theme-context';

/** A sleeping crescent with a star beside it. */
export function MoonMascot({ size }: { size: number }) {
  // The closed eye is stroked in the background colour, which makes it look cut out of the
  // crescent.
  const { colors } = useTheme();
  return (
    <View aria-hidden>
      <Svg width={size} height={size} viewBox="0 0 46 46">
        <Path d="M27 6A17 17 0 1 0 40 31A14.1 14.1 0 0 1 27 6z" fill={colors.primary} />
        <Path
          d="M16 25Q18.5 27 21 25"
          fill="none"
          stroke={colors.background}
          strokeWidth={2.2}
          strokeLinecap="round"
        />
        <Circle cx={14} cy={30} r={2.4} fill={colors.activity.feed.base} />
        <Path d="M37 7l1.2 2.6 2.6 1.2-2.6 1.2-1.2 2.6-1.2-2.6-2.6-1.2 2.6-1.2z" fill={colors.primary} />
        <Circle cx={42} cy={20} r={1.4} fill={colors.primary} />
      </Svg>
    </View>
  );
}
