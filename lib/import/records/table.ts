import { parseCsv } from '@/import/files/csv';
import type { Work } from '@/platform/runtime/in-slices';

export type Cells = readonly string[];

/** A column's whole name in any case, or a pattern for it. */
type ColumnName = string | RegExp;

export interface Table {
  header: Cells;
  rows: Cells[];
  /** The place of the first column of that name; -1 when there is none. */
  place(column: ColumnName): number;
  /** Trimmed; empty when the table has no such column, or the row is too short. */
  cell(row: Cells, column: ColumnName): string;
}

/** A CSV text whose first row names its columns. */
export function* readTable(text: string, separator?: string): Work<Table> {
  const rows: Cells[] = yield* parseCsv(text, separator);
  const header = rows.shift() ?? [];
  const names = header.map((name) => name.trim().toLowerCase());
  const places = new Map<string, number>();

  function place(column: ColumnName): number {
    const key = typeof column === 'string' ? column : column.source;
    let found = places.get(key);
    if (found === undefined) {
      found =
        typeof column === 'string'
          ? names.indexOf(column.toLowerCase())
          : names.findIndex((name) => column.test(name));
      places.set(key, found);
    }
    return found;
  }

  return { header, rows, place, cell: (row, column) => row[place(column)]?.trim() ?? '' };
}

/** Tells a row from all that differ from it, where the app gives its records no ids. */
export function rowKey(row: Cells): string {
  return row.join('|');
}

/** Whether the text begins with these columns, in any case. */
export function beginsWith(text: string, columns: string): boolean {
  return text.trimStart().slice(0, columns.length).toLowerCase() === columns.toLowerCase();
}
