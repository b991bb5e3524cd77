import { parseIds } from '@/data/records/stored-values';
import type { SyncedRows, SyncedTableName } from '@/data/records/synced-rows';
import type { SqlValue } from '@/platform/database/database-types';

import type { ServerRow } from '../client/server-schema';
import { readFlat } from './read-flat';
import { repairEntryData } from './repair-entry-data';

export type LocalRow = { id: string; updated_at: string } & Record<string, SqlValue>;

export const idsOf = (rows: readonly { id: string }[]) => rows.map((row) => row.id);

/** How a column's value travels. */
interface Column {
  /** Where the server calls it something else. */
  serverName?: string;
  /** None for what only the server writes. */
  send?: (value: SqlValue) => unknown;
  receive: (value: unknown, row: ServerRow) => SqlValue;
  /** Never overwritten. */
  fixed?: true;
}

/** All that a row has, but for the file of a photo: its name is this device's own. */
type Columns<Table extends SyncedTableName> = Record<Exclude<keyof SyncedRows[Table], 'local_name'>, Column>;

export interface SyncedTable {
  name: SyncedTableName;
  /** None for a table whose rows name their family themselves. */
  parent?: { column: string; table: SyncedTable };
  columns: Record<string, Column>;
  /** Rows that agree in these columns are the same thing, made on two phones: the later one stays. */
  naturalKey?: readonly string[];
  /** With what such a row begins, where it holds more than its key: what both have made is put together from there. */
  untouched?: Record<string, SqlValue>;
  /**
   * The diary itself: what the server didn't take is replaced by its copy, and the last seconds before the cursor are
   * read again.
   */
  core?: true;
  /** Rows per request. */
  pageSize: number;
}

const plain = (value: unknown) => (typeof value === 'string' || typeof value === 'number' ? value : null);

const PLAIN: Column = { send: (value) => value, receive: plain };
const AUTHOR: Column = { receive: plain };
const TIME: Column = {
  ...PLAIN,
  receive: (value) => (typeof value === 'string' ? localTime(value) : null),
};
const DAY: Column = { ...PLAIN, receive: (value) => String(value).slice(0, 10) };
const FLAG: Column = { send: Boolean, receive: (value) => (value ? 1 : 0) };

const text = (missing: string): Column => ({ ...PLAIN, receive: (value) => plain(value) ?? missing });
/** The server has this list as text too, and so looks into none. */
const IDS: Column = {
  ...PLAIN,
  receive: (value) => JSON.stringify(parseIds(typeof value === 'string' ? value : null)),
};
const fixed = (column: Column): Column => ({ ...column, fixed: true });

/** Text here, a value on the server. Sending throws for a text that can't be read. */
const json = (missing: string | null): Column => ({
  send: (value) => JSON.parse(String(value || missing)),
  receive(value) {
    const read = readFlat(value);
    return read ? JSON.stringify(read) : missing;
  },
});

const ENTRY_DATA: Column = {
  ...json('{}'),
  receive: (value, { kind }) => JSON.stringify(repairEntryData(kind, readFlat(value) ?? {})),
};

/** A time of the server in the one form that is stored here. It may have microseconds, which not every `Date` reads. */
export function localTime(serverTime: string): string {
  const [, seconds, fraction = '', zone] = /^(.{19})(?:\.(\d+))?(.*)$/.exec(serverTime) ?? [];
  const toMilliseconds = `${seconds}.${fraction.padEnd(3, '0').slice(0, 3)}`;
  // The usual case, and a first pull has more than a hundred thousand of them.
  return zone === '+00:00' ? `${toMilliseconds}Z` : new Date(toMilliseconds + zone).toISOString();
}

const EVERY_ROW = { id: fixed(PLAIN), created_at: fixed(TIME), updated_at: TIME, deleted_at: TIME };
const AUTHORS = { created_by: AUTHOR, updated_by: AUTHOR };

export const BABIES: SyncedTable = {
  name: 'babies',
  core: true,
  pageSize: 500,
  columns: {
    ...EVERY_ROW,
    family_id: PLAIN,
    name: PLAIN,
    sex: PLAIN,
    birth_date: TIME,
    gestation_weeks: PLAIN,
    medical: json('{}'),
    pregnancy: json(null),
  } satisfies Columns<'babies'>,
};

const OF_BABY = { column: 'baby_id', table: BABIES };

export const ENTRIES: SyncedTable = {
  name: 'entries',
  parent: OF_BABY,
  core: true,
  pageSize: 500,
  columns: {
    ...EVERY_ROW,
    ...AUTHORS,
    baby_id: fixed(PLAIN),
    kind: PLAIN,
    started_at: TIME,
    ended_at: TIME,
    data: ENTRY_DATA,
    note: PLAIN,
  } satisfies Columns<'entries'>,
};

export const FOODS: SyncedTable = {
  name: 'foods',
  naturalKey: ['family_id', 'catalog_key'],
  untouched: { choking: 0, hidden: 0, tried_by: '[]' },
  pageSize: 500,
  columns: {
    ...EVERY_ROW,
    family_id: fixed(PLAIN),
    catalog_key: fixed(PLAIN),
    name: PLAIN,
    category: PLAIN,
    min_months: PLAIN,
    allergen: PLAIN,
    choking: FLAG,
    hidden: FLAG,
    tried_by: IDS,
  } satisfies Columns<'foods'>,
};

export const MEAL_PLANS: SyncedTable = {
  name: 'meal_plans',
  parent: OF_BABY,
  pageSize: 500,
  columns: {
    ...EVERY_ROW,
    baby_id: fixed(PLAIN),
    day: DAY,
    meal: PLAIN,
    foods: json('[]'),
    entry_id: PLAIN,
  } satisfies Columns<'meal_plans'>,
};

export const DAY_NOTES: SyncedTable = {
  name: 'day_notes',
  parent: OF_BABY,
  pageSize: 500,
  columns: {
    ...EVERY_ROW,
    ...AUTHORS,
    baby_id: fixed(PLAIN),
    day: fixed(DAY),
    text: text(''),
  } satisfies Columns<'day_notes'>,
};

export const PHOTOS: SyncedTable = {
  name: 'photos',
  parent: { column: 'entry_id', table: ENTRIES },
  pageSize: 200,
  columns: {
    ...EVERY_ROW,
    entry_id: fixed(PLAIN),
    remote_path: { ...PLAIN, serverName: 'storage_path' },
    width: PLAIN,
    height: PLAIN,
  } satisfies Columns<'photos'>,
};

export const SHOPPING_CHECKS: SyncedTable = {
  name: 'shopping_checks',
  naturalKey: ['family_id', 'week', 'item'],
  pageSize: 500,
  columns: {
    ...EVERY_ROW,
    family_id: fixed(PLAIN),
    week: fixed(DAY),
    item: fixed(PLAIN),
  } satisfies Columns<'shopping_checks'>,
};

/** Parents before their children. */
export const SYNCED_TABLES = [BABIES, ENTRIES, FOODS, MEAL_PLANS, DAY_NOTES, PHOTOS, SHOPPING_CHECKS];

/** The condition that a row of the table belongs to a family, and not to this device only. `which` may narrow that. */
export function ofAFamily({ name, parent }: SyncedTable, which = 'IS NOT NULL'): string {
  if (!parent) return `${name}.family_id ${which}`;
  const above = parent.table.name;
  return `EXISTS (SELECT 1 FROM ${above} WHERE ${above}.id = ${name}.${parent.column} AND ${ofAFamily(parent.table, which)})`;
}

export function toServer(table: SyncedTable, row: LocalRow): Record<string, unknown> {
  const sent: Record<string, unknown> = {};
  for (const [name, { serverName = name, send }] of Object.entries(table.columns)) {
    if (send) sent[serverName] = send(row[name] ?? null);
  }
  return sent;
}

/** Those that may be overwritten. */
export function changingColumns(table: SyncedTable): string[] {
  return Object.keys(table.columns).filter((name) => !table.columns[name]?.fixed);
}

export function toLocal(table: SyncedTable, row: ServerRow): LocalRow {
  const values = Object.keys(table.columns).map((name) => [name, received(table, row, name)]);
  return { ...Object.fromEntries(values), id: row.id };
}

/** The value of one of the table's columns, as it is stored here. */
export function received(table: SyncedTable, row: ServerRow, name: string): SqlValue {
  const column = table.columns[name];
  return column ? column.receive(row[column.serverName ?? name], row) : null;
}
