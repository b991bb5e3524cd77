/** In window pixels. */
const SNAP_DISTANCE = 6;
/** What is this much of the card, both ways, is a layer over all of it: its edges mean nothing. */
const COVER_SHARE = 0.95;

export interface Point {
  x: number;
  y: number;
}

export interface Rect extends Point {
  w: number;
  h: number;
}

/** The card, the dragged element and the other ones, in the window, as they were when the gesture began. */
export interface Surroundings {
  card: Rect;
  self: Rect;
  others: readonly Rect[];
}

/** A line on the card, in its units: a vertical one stands `at` that x, and runs `from` one y `to` another. */
export interface Guide {
  vertical: boolean;
  at: number;
  from: number;
  to: number;
}

export interface Snap {
  /** What is added to the finger's way. */
  fix: Point;
  guides: readonly Guide[];
}

export const NO_SNAP: Snap = { fix: { x: 0, y: 0 }, guides: [] };

/** Where an element that was moved by `offset` is drawn to. `width` is the card's, in its own units. */
export function snapped({ card, self, others }: Surroundings, offset: Point, width: number): Snap {
  const covers = ({ w, h }: Rect) => w >= COVER_SHARE * card.w && h >= COVER_SHARE * card.h;
  const moved = { ...self, x: self.x + offset.x, y: self.y + offset.y };
  const targets = covers(self) ? [] : others.filter((other) => !covers(other));

  const across = snapAlongX({ card, self: moved, others: targets });
  const down = snapAlongX({ card: mirrored(card), self: mirrored(moved), others: targets.map(mirrored) });

  const unit = width / card.w;
  const guideOf = (match: Match | undefined, vertical: boolean) =>
    match ? [{ vertical, at: match.at * unit, from: match.from * unit, to: match.to * unit }] : [];
  return {
    fix: { x: across?.fix ?? 0, y: down?.fix ?? 0 },
    guides: [...guideOf(across, true), ...guideOf(down, false)],
  };
}

interface Match extends Omit<Guide, 'vertical'> {
  fix: number;
}

/** The nearest line within reach; of two that are equally near, the card's centre or else the earlier element. */
function snapAlongX({ card, self, others }: Surroundings): Match | undefined {
  const centre = { fix: centreOf(card) - centreOf(self), at: card.w / 2, from: 0, to: card.h };
  const lines = others.flatMap((other) => {
    const from = Math.min(self.y, other.y) - card.y;
    const to = Math.max(self.y + self.h, other.y + other.h) - card.y;
    return linesOf(other).flatMap((target) =>
      linesOf(self).map((own) => ({ fix: target - own, at: target - card.x, from, to })),
    );
  });
  const best = lines.reduce((best, line) => (Math.abs(line.fix) < Math.abs(best.fix) ? line : best), centre);
  return Math.abs(best.fix) <= SNAP_DISTANCE ? best : undefined;
}

const centreOf = ({ x, w }: Rect) => x + w / 2;
const linesOf = (rect: Rect) => [rect.x, centreOf(rect), rect.x + rect.w];
const mirrored = ({ x, y, w, h }: Rect): Rect => ({ x: y, y: x, w: h, h: w });
