/*
 * Chooses and draws the backdrop of a card, whichever family its kind belongs to. Paper kinds go
 * to PaperBackdrop, the sky to its own component, and the rest to a table of simple drawings with
 * the solid one as fallback. BackdropSwatch sends the same choice through ShareBackdrop at a small
 * scale, so a menu shows what the card will get.
 */
import { StyleSheet, View } from 'react-native';
import { Circle, Path } from 'react-native-svg';

import { CLIPPED } from '@/platform/screen/clipped';
import { styleOf } from '@/ui/theme/theme-styles';

import { GradientFill } from '../drawings/gradient-fill';
import { rowOf } from '../drawings/lists';
import { disc } from '../drawings/paths';
import { BackdropCanvas, type Draw, Ground } from './backdrop-canvas';
import { type BackdropProps, isPaperBackdrop, type PlainBackdropKind } from './backdrop-kinds';
import { PaperBackdrop } from './paper-backdrop';
import { repeated, type Sheet, staggered } from './sheet';
import { SkyBackdrop } from './sky-backdrop';

/**
 * The sky is left out because it is a component that measures its parent, not a function that
 * draws on a sheet.
 */
const PLAIN: Record<Exclude<PlainBackdropKind, 'sky'>, Draw> = {
  solid: ({ own }) => <Ground color={own.base} />,
  // The photo card hangs its clothesline over it.
  line: ({ own }) => <Ground color={own.soft} />,
  gradient: ({ width, height, own }) => (
    <GradientFill width={width} height={height} from={own.base} to={own.depth} />
  ),
  // Uses two fixed palette colours, so the card's own colour has no effect here.
  sunset: ({ width, height, shadesOf }) => (
    <GradientFill width={width} height={height} from={shadesOf('feed').base} to={shadesOf('diaper').base} />
  ),
  dots: (sheet) => (
    <>
      <Ground color={sheet.own.soft} />
      <Path d={staggered(sheet, 34 * sheet.k, (x, y) => disc(x, y, 5 * sheet.k))} fill={sheet.own.base} />
    </>
  ),
  stripes: ({ width, height, own }) => (
    <>
      <Ground color={own.soft} />
      <Path
        d={repeated(4, (i) => `M${((2 * i + 1.5) * width) / 9} 0V${height}`)}
        stroke={own.base}
        strokeWidth={width / 9}
      />
    </>
  ),
  grid: ({ width, height, k, own, theme }) => {
    // The half point puts a line of width 1 between whole coordinates: the first covers 0 to 1 and
    // isn't cut in half by the edge. The spacing scales with `k`, the line width doesn't.
    const step = 18 * k;
    const rows = repeated(Math.ceil(height / step), (i) => `M0 ${i * step + 0.5}H${width}`);
    const columns = repeated(Math.ceil(width / step), (i) => `M${i * step + 0.5} 0V${height}`);
    return (
      <>
        <Ground color={theme.colors.surface} />
        <Path d={rows + columns} stroke={own.base} strokeWidth={1} />
      </>
    );
  },
  night,
};

/** Dark by day too. */
function night({ width, height, k, theme, shadesOf }: Sheet) {
  // Taken from the dark scheme of the current style, whatever scheme is in use.
  const dark = styleOf(theme.styleId).dark.colors;
  // The crescent is a full disc with a smaller one laid over it, up and to the right. The second
  // reaches past the moon, so it has the colour that the gradient starts from, to blend into the
  // sky.
  const moon = shadesOf('firsts').base;
  const [cx, cy] = [0.2 * width, 0.12 * height];
  return (
    <>
      <GradientFill width={width} height={height} from={dark.background} to={dark.surface} slant={0} />
      <Circle cx={cx} cy={cy} r={14 * k} fill={moon} />
      <Circle cx={cx + 7 * k} cy={cy - 4 * k} r={12 * k} fill={dark.background} />
      {/* The glow comes last, or the disc that cuts the crescent would cut it too. */}
      <Circle cx={cx} cy={cy} r={26 * k} fill={moon} opacity={0.12} />
    </>
  );
}

/** Covers a card from its top left corner. A kind that it doesn't know is plain. */
export function ShareBackdrop({ kind, ...card }: BackdropProps<string>) {
  // Paper kinds keep the `vivid` that the caller gave.
  if (isPaperBackdrop(kind)) return <PaperBackdrop {...card} kind={kind} />;
  // Here `vivid` stands after the spread and overrides the caller's, so these kinds are drawn the
  // same either way.
  if (kind !== 'sky')
    return <BackdropCanvas {...card} vivid={false} draw={rowOf(PLAIN, kind) ?? PLAIN.solid} />;
  // SkyBackdrop fills its parent and draws nothing until it has a width, so it needs a box of the
  // card's size around it.
  return (
    <View style={[styles.corner, { width: card.width, height: card.height }]}>
      <SkyBackdrop still k={1.4 * card.k} />
    </View>
  );
}

type BackdropSwatchProps = Pick<BackdropProps<string>, 'kind' | 'kindColor' | 'vivid'> & { size?: number };

/** A backdrop in small, for a menu. */
export function BackdropSwatch({ size = 52, ...look }: BackdropSwatchProps) {
  // Scaled as a card 200 wide would be: at 52, `k` is 0.26, and a grid step of 18 becomes 4.68.
  return (
    <View style={[CLIPPED, { width: size, height: size }]}>
      <ShareBackdrop {...look} width={size} height={size} k={size / 200} />
    </View>
  );
}

const styles = StyleSheet.create({
  corner: { position: 'absolute', top: 0, left: 0 },
});
