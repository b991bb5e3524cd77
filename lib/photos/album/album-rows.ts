import type { AlbumPhoto } from '@/data/records/photos';
import { times } from '@/studio/drawings/lists';

const PHOTOS_IN = { one: 1, two: 2, three: 3, hero: 3 };

/** `hero` is a large print beside two small ones. */
export type RowKind = keyof typeof PHOTOS_IN;

/** `index` is its page among the photos of its entry. */
export type Print = AlbumPhoto & { index: number };

/** `position` counts the months of the album, and the rows of a month. */
export type AlbumRow = { key: string; position: number } & (
  { kind: 'heading'; newest: Date } | { kind: RowKind; prints: Print[] }
);

export function rowPlan(count: number): RowKind[] {
  const rest: RowKind[] = count % 3 === 0 ? [] : [count % 3 === 1 ? 'one' : 'two'];
  if (count < 3) return rest;
  if (count === 4 || count === 5) return [...rest, 'three'];
  return ['hero', ...times<RowKind>(Math.floor(count / 3) - 1, () => 'three'), ...rest];
}

/** Each calendar month under its heading. The `photos` are the newest first. */
export function albumRows(photos: readonly AlbumPhoto[]): AlbumRow[] {
  return [...byMonth(photos)].flatMap(([month, { newest, prints }], position) => {
    const rows = rowPlan(prints.length).map((kind, row) => ({
      key: `${month} ${row}`,
      position: row,
      kind,
      prints: prints.splice(0, PHOTOS_IN[kind]),
    }));
    return [{ key: String(month), position, kind: 'heading', newest }, ...rows];
  });
}

function byMonth(photos: readonly AlbumPhoto[]) {
  const months = new Map<number, { newest: Date; prints: Print[] }>();
  const counts = new Map<string, number>();
  for (const photo of photos) {
    const key = 12 * photo.takenAt.getFullYear() + photo.takenAt.getMonth();
    const month = months.get(key) ?? { newest: photo.takenAt, prints: [] };
    const index = counts.get(photo.entryId) ?? 0;
    month.prints.push({ ...photo, index });
    months.set(key, month);
    counts.set(photo.entryId, index + 1);
  }
  return months;
}
