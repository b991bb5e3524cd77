/** An endless wheel is a list of its values several times over, which at rest stands in the middle copy. */
export const COPIES = 5;
const MIDDLE_COPY = 2;

export const ROW_HEIGHT = 48;
/** The chosen row stands in the band, with one row above it and one below. */
export const WHEEL_HEIGHT = 3 * ROW_HEIGHT;

export function middleRow(value: number, count: number): number {
  return MIDDLE_COPY * count + value;
}

export function rowAt(offset: number): number {
  return Math.round(offset / ROW_HEIGHT);
}

export function valueOfRow(row: number, count: number): number {
  return ((row % count) + count) % count;
}

/** The row of a value that is the shortest way from another row. */
export function nearestRow(row: number, value: number, count: number): number {
  const ahead = valueOfRow(value - row, count);
  return row + (ahead > count / 2 ? ahead - count : ahead);
}

/** A typed number, or none when the wheel doesn't have it. */
export function typedValue(text: string, count: number): number | null {
  const value = Number.parseInt(text, 10);
  return value < count ? value : null;
}
