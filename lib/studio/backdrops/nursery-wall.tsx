/*
 * Draws a nursery as the ground of a card: a wall with a window, a ruler for growth and a row of
 * flowers. Positions are shares of the card's width and height, while strokes, corners and
 * blossoms go by its scale, so the scene fits cards of other shapes. The parts are plain functions
 * that get all they need from the sheet.
 */
import { Circle, G, Path, Rect } from 'react-native-svg';

import { times } from '../drawings/lists';
import { Ground } from './backdrop-canvas';
import { paperShades, repeated, type Sheet } from './sheet';

/** Wall, pane and ruler stay pale in vivid colours too: all white, they couldn't be told apart. */
export function nurseryWall(sheet: Sheet) {
  // What comes later is painted over what came before, so the ground has to be first.
  return (
    <>
      <Ground color={sheet.theme.colors.activity.growth.soft} />
      {sunnyWindow(sheet)}
      {growthRuler(sheet)}
      {times(7, (i) => flower(sheet, i))}
    </>
  );
}

function sunnyWindow({ width, height, k, theme, shadesOf }: Sheet) {
  const { surface, activity } = theme.colors;
  // The pane ends at 0.94 of the width. Its height is taken from its own width, so it keeps its
  // shape on a low card: 360 wide gives 122.4 by 97.92.
  const [x, y, w] = [0.6 * width, 0.08 * height, 0.34 * width];
  return (
    <>
      <Rect
        x={x}
        y={y}
        width={w}
        height={0.8 * w}
        rx={4 * k}
        fill={activity.sleep.soft}
        stroke={surface}
        strokeWidth={4 * k}
      />
      <Path d={`M${x + w / 2} ${y}v${0.8 * w}`} stroke={surface} strokeWidth={3 * k} />
      <Circle cx={x + 0.3 * w} cy={y + 0.32 * w} r={0.14 * w} fill={shadesOf('firsts').base} />
    </>
  );
}

function growthRuler({ height, k, theme, shadesOf }: Sheet) {
  // The ruler's width and its distance from the edge follow the scale, its length the card's
  // height.
  const [x, w] = [10 * k, 16 * k];
  // Twelve marks have eleven gaps, hence the division by 11: they run from 0.2 to 0.86 of the
  // height, within a ruler from 0.18 to 0.88. Every other mark is longer, beginning with the
  // first.
  const marks = repeated(
    12,
    (i) => `M${x} ${(0.2 + (0.66 * i) / 11) * height}h${(i % 2 === 0 ? 0.7 : 0.4) * w}`,
  );
  return (
    <>
      <Rect
        x={x}
        y={0.18 * height}
        width={w}
        height={0.7 * height}
        rx={3 * k}
        fill={theme.colors.activity.firsts.soft}
      />
      <Path d={marks} stroke={shadesOf('firsts').depth} strokeWidth={1.5 * k} />
    </>
  );
}

/**
 * A blossom on a dashed stem, which is drawn first so that the blossom covers its upper end.
 */
function flower(sheet: Sheet, i: number) {
  const { width, height, k, theme } = sheet;
  // Seven flowers stand from 0.18 to 0.9 of the width, by turns at 0.84 and 0.87 of the height.
  const [x, y] = [(0.18 + 0.12 * i) * width, (0.84 + 0.03 * (i % 2)) * height];
  return (
    <G key={i}>
      <Path
        d={`M${x} ${y}V${height}`}
        stroke={theme.colors.surface}
        strokeWidth={1.6 * k}
        strokeDasharray={[3 * k, 3 * k]}
      />
      <Circle cx={x} cy={y} r={5 * k} fill={paperShades(sheet, i + 2).base} />
      <Circle cx={x} cy={y} r={2 * k} fill={sheet.shadesOf('firsts').base} />
    </G>
  );
}
