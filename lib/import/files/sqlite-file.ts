import type { Work } from '@/platform/runtime/in-slices';

import type { SqliteValue } from './sqlite-record';
import { FILE_HEADER_SIZE, scanTable } from './sqlite-scan';

const MAGIC = 'SQLite format 3\0';
const SCHEMA_PAGE = 1;
const CONSTRAINT = /^(?:primary|unique|check|foreign|constraint)\b/i;

/** Another app's database, read from its bytes and never opened: nothing that it holds is run. */
export interface SqliteFile {
  hasTable(name: string): boolean;
  /** None for a table that isn't there. Fails when it is damaged or cut off. */
  rows(name: string): Work<SqliteRow[]>;
}

export interface SqliteRow {
  values: SqliteValue[];
  /** Null too for a column that was added later, and for one that stands for the row id. */
  get(column: string): SqliteValue;
}

export function isSqlite(bytes: Uint8Array): boolean {
  return (
    bytes.length >= FILE_HEADER_SIZE && String.fromCharCode(...bytes.subarray(0, MAGIC.length)) === MAGIC
  );
}

export function* openSqlite(bytes: Uint8Array): Work<SqliteFile> {
  if (!isSqlite(bytes)) throw new Error('not-sqlite');
  const tables = new Map<string, { root: number; sql: string }>();
  for (const [type, name, , root, sql] of yield* scanTable(bytes, SCHEMA_PAGE)) {
    if (type !== 'table' || typeof name !== 'string' || typeof sql !== 'string') continue;
    if (typeof root === 'number') tables.set(name, { root, sql });
  }

  return {
    hasTable: (name) => tables.has(name),
    *rows(name) {
      const table = tables.get(name);
      // A virtual table has no pages.
      if (!table?.root) return [];
      const places = new Map(columnNames(table.sql).map((column, index) => [column, index]));
      const records = yield* scanTable(bytes, table.root);
      return records.map((values) => ({ values, get: (column) => values[places.get(column) ?? -1] ?? null }));
    },
  };
}

function columnNames(sql: string): string[] {
  const pieces = [''];
  let depth = 0;
  for (const character of sql.slice(sql.indexOf('(') + 1, sql.lastIndexOf(')'))) {
    if (character === '(') depth++;
    if (character === ')') depth--;
    if (character === ',' && depth === 0) pieces.push('');
    else pieces[pieces.length - 1] += character;
  }
  return pieces
    .map((piece) => piece.trim())
    .filter((piece) => piece !== '' && !CONSTRAINT.test(piece))
    .map((piece) => piece.split(/\s/, 1)[0]!.replace(/^["'`[]|["'`\]]$/g, ''));
}
