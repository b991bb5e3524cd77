/*
 * Draws the crowned mascot bobbing in front of a sunburst. The drawings and the place of the crown
 * are shares of one side length, taken from the window height, so the picture scales as a whole.
 * It is hidden from screen readers.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { clamp } from '@/data/values/statistics';
import { Hat } from '@/studio/drawings/hat';
import { Sunburst } from '@/studio/festive/sunburst';
import { Bob } from '@/studio/motion/bob';
import { Enter } from '@/ui/kit/enter';
import { Mascot } from '@/ui/kit/mascot';
import { useTheme } from '@/ui/theme/theme-context';

/**
 * A window 700 high gives 0.24 × 700 = 168. One 400 high would give 96 and is raised to 120; one
 * 1000 high would give 240 and is held at 200.
 */
const SIDE = { least: 120, most: 200, ofWindow: 0.24 };

/** The mascot in a crown, before turning rays. */
export function HelloHero() {
  const { colors } = useTheme();
  const { height } = useWindowDimensions();
  const side = clamp(SIDE.ofWindow * height, SIDE.least, SIDE.most);
  const { diaper, firsts } = colors.activity;
  // The crown is inside `Bob` together with the mascot, so the two move as one. At a side of 168
  // it starts about 34 above the mascot's box and 37 in from the left.
  return (
    <View aria-hidden style={[styles.hero, { width: side, height: side }]}>
      <Sunburst color={colors.surface} size={1.7 * side} />
      <Enter distance={10}>
        <Bob distance={10}>
          <Mascot size={0.76 * side} mood="laugh" outline={colors.surface} />
          <View style={{ position: 'absolute', top: -0.2 * side, left: 0.22 * side }}>
            <Hat kind="crown" size={0.36 * side} color={firsts.base} pom={firsts.base} accent={diaper.base} />
          </View>
        </Bob>
      </Enter>
    </View>
  );
}

const styles = StyleSheet.create({
  hero: { alignItems: 'center', justifyContent: 'center' },
});
