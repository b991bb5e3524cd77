export const POLAROID_W = 78;

/** In the order in which the menu offers them. */
export const PHOTO_FRAME_STYLES = [
  'polaroid',
  'border',
  'thick',
  'round',
  'circle',
  'double',
  'stitched',
  'offset',
  'film',
  'none',
] as const;

export type FrameStyle = (typeof PHOTO_FRAME_STYLES)[number];

/** In the units of a print that is `POLAROID_W` wide. */
interface Frame {
  margin: number;
  corners: number;
  photoCorners: number;
  /** More margin at the top and at the bottom, for sprocket holes. */
  track?: number;
  innerLine?: { borderWidth: number; borderStyle: 'solid' | 'dashed' };
}

const PLAIN: Frame = { margin: 6, corners: 6, photoCorners: 3 };
const THIN: Frame = { ...PLAIN, margin: 4.2 };

export const FRAMES: Record<FrameStyle, Frame> = {
  polaroid: PLAIN,
  border: THIN,
  thick: { ...PLAIN, margin: 13.2 },
  round: { ...PLAIN, corners: 18, photoCorners: 13 },
  circle: { ...THIN, corners: POLAROID_W, photoCorners: POLAROID_W },
  double: { ...PLAIN, innerLine: { borderWidth: 1.5, borderStyle: 'solid' } },
  stitched: { ...PLAIN, innerLine: { borderWidth: 1.2, borderStyle: 'dashed' } },
  offset: THIN,
  film: { ...PLAIN, margin: 4.8, track: 9 },
  none: { margin: 0, corners: 6, photoCorners: 6 },
};
