import { isDeepStrictEqual } from 'node:util';

import { holdings } from './family-phone.ts';
import type { Phone } from './open-phone.ts';
import { until } from './until.ts';

type Row = Record<string, unknown>;

/** The server gives them back with their keys in an order of its own. */
const JSON_COLUMNS = ['data', 'medical', 'pregnancy', 'foods'];

/** Waits until both phones have sent everything, and hold the same rows and all their photos. */
export function sameDiary(one: Phone, other: Phone): Promise<void> {
  async function differences() {
    const [ones, others] = await Promise.all([diaryOf(one), diaryOf(other)]);
    return {
      onlyOnOne: without(ones, others),
      onlyOnOther: without(others, ones),
      unsent: ones.filter(({ dirty }) => dirty),
      awaitedFiles: (await holdings(one)).awaitedFiles + (await holdings(other)).awaitedFiles,
    };
  }
  return until(differences, { onlyOnOne: [], onlyOnOther: [], unsent: [], awaitedFiles: 0 });
}

const without = (rows: Row[], others: Row[]) =>
  rows.filter((row) => !others.some((other) => isDeepStrictEqual(row, other)));

/** Every row of every table that travels, deleted ones too. Only the name of a photo's file is the phone's own. */
async function diaryOf(phone: Phone): Promise<Row[]> {
  const tables = await phone.rows<{ table: string }>(
    `SELECT t.name AS "table" FROM sqlite_master t, pragma_table_info(t.name) c WHERE c.name = 'dirty'`,
  );
  const diary: Row[] = [];
  for (const { table } of tables) {
    for (const { local_name: _, ...row } of await phone.rows(`SELECT * FROM ${table}`)) {
      for (const column of JSON_COLUMNS) if (row[column]) row[column] = JSON.parse(String(row[column]));
      diary.push({ table, ...row });
    }
  }
  return diary;
}
