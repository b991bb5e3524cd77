import { NO_PLACE, type Place, withinBounds, wrapped } from '../look/look';
import { NO_SNAP, type Point, type Snap, snapped, type Surroundings } from './snapping';

/** Up to these a gesture is a tap: pixels, scale and degrees. */
const TAP = { way: 5, factor: 0.02, turn: 2 };

/** What the fingers have done since the first came down. */
export interface Gesture {
  /** Where they are now. */
  fingers: readonly Point[];
  /** The way of their middle, in window pixels. */
  offset: Point;
  factor: number;
  /** In degrees. */
  turn: number;
}

export function gestureAt(fingers: readonly Point[]): Gesture {
  return { fingers, offset: { x: 0, y: 0 }, factor: 1, turn: 0 };
}

/** A finger that comes or goes moves nothing: it goes on from where it stood. */
export function followed(gesture: Gesture, fingers: readonly Point[]): Gesture {
  if (fingers.length === 0 || fingers.length !== gesture.fingers.length) return { ...gesture, fingers };
  const [from, to] = [middleOf(gesture.fingers), middleOf(fingers)];
  const offset = { x: gesture.offset.x + to.x - from.x, y: gesture.offset.y + to.y - from.y };

  const [before, now] = [spanOf(gesture.fingers), spanOf(fingers)];
  if (!before || !now) return { ...gesture, fingers, offset };
  return {
    fingers,
    offset,
    factor: (gesture.factor * now.length) / before.length,
    turn: gesture.turn + wrapped(now.angle - before.angle),
  };
}

function middleOf(fingers: readonly Point[]): Point {
  const mean = (axis: keyof Point) => fingers.reduce((sum, finger) => sum + finger[axis], 0) / fingers.length;
  return { x: mean('x'), y: mean('y') };
}

/** From the first finger to the second. Two on one point have no direction, and no length to divide by. */
function spanOf([first, second]: readonly Point[]) {
  if (!first || !second) return null;
  const [dx, dy] = [second.x - first.x, second.y - first.y];
  const length = Math.hypot(dx, dy);
  return length < 1 ? null : { length, angle: (Math.atan2(dy, dx) * 180) / Math.PI };
}

/** The gesture with the pull of a snap in it. */
export function fixedBy(gesture: Gesture, fix: Point): Gesture {
  return { ...gesture, offset: { x: gesture.offset.x + fix.x, y: gesture.offset.y + fix.y } };
}

export function isTap({ offset, factor, turn }: Gesture): boolean {
  const way = Math.max(Math.abs(offset.x), Math.abs(offset.y));
  return way < TAP.way && Math.abs(factor - 1) < TAP.factor && Math.abs(turn) < TAP.turn;
}

/** Only one finger snaps; and not while it may still be a tap, which would pull the element away under it. */
export function snapOf(gesture: Gesture, surroundings: Surroundings, width: number): Snap {
  if (gesture.fingers.length !== 1 || isTap(gesture)) return NO_SNAP;
  return snapped(surroundings, gesture.offset, width);
}

export interface Footing {
  /** The card's, in its own units. */
  width: number;
  height: number;
  /** How much the card is shrunk on the screen. */
  scale?: number;
  /** The place of the element that this one rides on, which scales and turns its way. */
  within?: Place;
  /** Gives the place to take for the one that the fingers ask for. */
  clamp?: (place: Place) => Place;
  noRotate?: boolean;
}

export function placeAfter(place: Place, { offset, factor, turn }: Gesture, footing: Footing): Place {
  const { width, height, scale = 1, within = NO_PLACE, clamp, noRotate } = footing;
  const radians = (within.r * Math.PI) / 180;
  const [cos, sin] = [Math.cos(radians), Math.sin(radians)];
  const shrunk = scale * within.s;
  const next = withinBounds({
    x: place.x + (offset.x * cos + offset.y * sin) / shrunk / width,
    y: place.y + (offset.y * cos - offset.x * sin) / shrunk / height,
    s: place.s * factor,
    r: noRotate ? 0 : place.r + turn,
  });
  return clamp ? clamp(next) : next;
}
