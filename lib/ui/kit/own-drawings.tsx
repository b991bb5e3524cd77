/*
 * Holds icons as plain SVG shapes, each handed to drawing once when the module loads. The shapes
 * name no stroke or colour, so these have to come from around them.
 */
import { Circle, Path, Rect } from 'react-native-svg';

import { drawing } from './drawing';

/**
 * Mirrored around x = 12. The body starts at y = 8, just where the collar ends (5.5 + 2.5).
 */
export const Bottle = drawing(
  <>
    <Path d="M10 2h4" />
    <Path d="M10.5 2v.8C10.5 4 8 4 8 5.5M13.5 2v.8C13.5 4 16 4 16 5.5" />
    <Rect x={7} y={5.5} width={10} height={2.5} rx={1} />
    <Path d="M8 8v11a3 3 0 0 0 3 3h2a3 3 0 0 0 3-3V8" />
    <Path d="M8 12h3M8 15.5h3" />
  </>,
);

/** A seated adult with a baby at the chest. */
export const Nursing = drawing(
  <>
    <Circle cx={8.7} cy={7.2} r={3.9} />
    <Path d="M3.9 20.7c0-5.6 3-9.6 7.8-9.6s8.4 4 8.4 9.6z" />
    <Path d="M10.5 15.3a3.6 3.6 0 0 1 6 2.7c-2 1-4.6.7-6.6-.9" fill="none" />
    <Path d="M6.3 16.5c3 4.2 9.4 4.6 13.2.6" fill="none" />
  </>,
);

/**
 * The parts stand around x = 9, and only the arm reaches to the right. It is an open line, so it
 * refuses a fill that would close it.
 */
export const BreastPump = drawing(
  <>
    <Path d="M4 3h10l-2.5 4.5h-5z" />
    <Path d="M13.2 4.5H17a2 2 0 0 1 2 2v2" fill="none" />
    <Path d="M8 7.5V10M10 7.5V10" />
    <Rect x={6} y={10} width={6} height={2} rx={0.5} />
    <Path d="M6.5 12v7.5a2 2 0 0 0 2 2h1a2 2 0 0 0 2-2V12" />
    <Path d="M6.5 15.5h2M6.5 18h2" />
  </>,
);

/**
 * One closed outline that starts and ends in the dip of the crown.
 */
export const Tooth = drawing(
  <Path d="M12 5c-1.5-1.2-3.2-2-5-2-2.5 0-4 2-4 4.8 0 3 1.3 4.6 1.9 7.2.5 2.6.7 6 2.6 6 2.2 0 1.6-6 4.5-6s2.3 6 4.5 6c1.9 0 2.1-3.4 2.6-6 .6-2.6 1.9-4.2 1.9-7.2C21 5 19.5 3 17 3c-1.8 0-3.5.8-5 2z" />,
);

/** A baby on its tummy, head up. */
export const TummyTime = drawing(
  <>
    <Circle cx={18} cy={8.5} r={3.5} />
    <Path d="M14.5 13H6a4 4 0 0 0 0 8h8.5" />
    <Path d="M17.5 13.5V21" />
  </>,
);
