/*
 * Reads a tracker's SQLite database and makes one import result for each baby in it. Actions and
 * growth measurements are first grouped by baby, then converted to rows and handed to `collect`,
 * which picks a rule by the action's type; measurements share a single rule. Names of foods,
 * medicines and the like are kept in a table of their own and are looked up by uid. The babies go
 * to withBabies in order of their number of actions, the busiest first.
 */
import { BREAST_SIDES } from '@/data/entry/entry';
import { toDay } from '@/data/time/calendar-day';
import type { SqliteFile, SqliteRow } from '@/import/files/sqlite-file';
import {
  byWord,
  collect,
  type Format,
  grouped,
  instant,
  type Row,
  type Rule,
  timed,
} from '@/import/records/collect';
import * as make from '@/import/records/contents';
import {
  emptyResult,
  type ImportedBaby,
  type ImportResult,
  withBabies,
} from '@/import/records/import-result';
import { amount, grams, millimetres } from '@/import/records/numbers';
import { epochTime } from '@/import/records/times';
import type { Work } from '@/platform/runtime/in-slices';

/**
 * Stands in for a baby when the table of babies is empty. Every column reads as null, so the
 * profile gets neither name nor sex.
 */
const NOBODY: SqliteRow = { values: [], get: () => null };
/**
 * Both limits are included. The figure is passed on without conversion, so a reading such as 98.6
 * gives no entry instead of an impossible one.
 */
const BODY_TEMPERATURE = { least: 30, most: 45 };

interface DaybookRow extends Row {
  record: SqliteRow;
  /** The name of the food, vaccine, medicine or milk. */
  group: string;
}

/**
 * Serves two action types. A side that isn't among BREAST_SIDES becomes undefined, and the amount
 * is kept all the same.
 */
const PUMP = timed<DaybookRow>('Pump', ({ record }) =>
  make.pump(
    number(record, 'volume'),
    BREAST_SIDES.find((side) => side === record.get('side')),
  ),
);

/**
 * The type is looked up just as it is stored. Nursing times are divided by 1000 to get seconds, so
 * 600000 becomes 600. A bottle counts as formula unless its group's title has one of the words for
 * breast milk, also when there is no title.
 */
const RULES = byWord<Rule<DaybookRow>>({
  breastfeeding: timed('Breast', ({ record }) =>
    make.breast(number(record, 'left_duration') / 1000, number(record, 'right_duration') / 1000),
  ),
  bottle: timed('Bottle', ({ record, group }) =>
    make.bottle(
      number(record, 'volume'),
      /mother|breast|leche|materna/i.test(group) ? 'breastMilk' : 'formula',
    ),
  ),
  food: instant('Solids', ({ record, group, note }) => ({
    ...make.solids([group]),
    note: make.joinNotes(amountText(record), text(record, 'reaction'), note),
  })),
  diaper_change: instant('Diaper', ({ record }) =>
    make.diaper({ wet: number(record, 'pee') > 0, dirty: number(record, 'poo') > 0 }),
  ),
  sleeping: timed('Sleep', () => make.sleep()),
  pump: PUMP,
  pumping: PUMP,
  vaccination: instant('Vaccine', ({ group }) => make.vaccines([group])),
  tummy_time: timed('Routine', () => make.routine('tummyTime')),
  bath: timed('Routine', () => make.routine('bath')),
  walking_outside: timed('Routine', () => make.routine('walk')),
  playtime: timed('Routine', () => make.routine('play')),
  medicine: instant('Medicine', ({ record, group }) =>
    group ? make.medicine(group, amountText(record)) : null,
  ),
  temperature: instant('Temperature', ({ record }) => {
    const degrees = number(record, 'temperature');
    return degrees >= BODY_TEMPERATURE.least && degrees <= BODY_TEMPERATURE.most
      ? make.temperature(degrees)
      : null;
  }),
});

/**
 * One row can hold up to three measures, which become a single entry.
 */
const GROWTH = instant<DaybookRow>('Growth', ({ record }) =>
  make.growth({
    weightG: grams(number(record, 'weight'), 'kg'),
    lengthMm: millimetres(number(record, 'height'), false),
    headMm: millimetres(number(record, 'head_size'), false),
  }),
);

/**
 * The row's own uid is preferred. Without one, all of its values together make the key, so only
 * rows that are equal throughout share it.
 */
const idKey = ({ record }: DaybookRow) =>
  `babydaybook:${text(record, 'uid') || JSON.stringify(record.values)}`;
const ACTIONS: Format<DaybookRow> = { ruleFor: ({ type }) => RULES.get(type), idKey, unusable: 'skipped' };
const MEASUREMENTS: Format<DaybookRow> = { ruleFor: () => GROWTH, idKey, unusable: 'dropped' };

export function isBabyDaybookDb(file: SqliteFile): boolean {
  return file.hasTable('daily_actions') && file.hasTable('babies');
}

export function* parseBabyDaybook(file: SqliteFile): Work<ImportResult> {
  const babies = yield* file.rows('babies');
  // Whether there are several babies decides if rows are divided at all, so the babies have to be
  // read first.
  const actions = yield* ownRows(yield* file.rows('daily_actions'), babies.length > 1);
  const measurements = yield* ownRows(yield* file.rows('growth'), babies.length > 1);
  const titles = new Map(
    (yield* file.rows('groups')).map((group) => [text(group, 'uid'), text(group, 'title')]),
  );

  const byUid = new Map(babies.map((baby) => [text(baby, 'uid'), baby]));
  // Without this, a database with actions but no babies would give nothing, because the loop below
  // would have no turn. The empty uid makes `of` give every row.
  if (byUid.size === 0) byUid.set('', NOBODY);
  // Babies with equally many actions keep the order of the table, since the sort is stable.
  const busiestFirst = [...byUid].sort(([one], [other]) => actions.count(other) - actions.count(one));

  const list: ImportedBaby[] = [];
  for (const [uid, baby] of busiestFirst) {
    // Each baby needs a result of its own, because both calls of `collect` below add to it.
    const data = { ...emptyResult(), profile: profileOf(baby) };
    yield* collect(actions.of(uid), (record) => actionOf(record, titles), ACTIONS, data);
    yield* collect(measurements.of(uid), measurementOf, MEASUREMENTS, data);
    list.push({ name: text(baby, 'name'), data });
  }
  return withBabies(list);
}

/** An only baby takes every row, whoever it names. */
function* ownRows(rows: SqliteRow[], several: boolean) {
  // Grouped even for an only baby, because `count` needs the groups.
  const groups = yield* grouped(rows, (row) => text(row, 'baby_uid'));
  return {
    // With several babies, one without rows gets an empty list, and rows that name an unknown baby
    // go to nobody.
    of: (uid: string) => (several && uid ? (groups.get(uid) ?? []) : rows),
    count: (uid: string) => groups.get(uid)?.length ?? 0,
  };
}

function profileOf(baby: SqliteRow): ImportResult['profile'] {
  // Without a usable birthday, the empty value from epochTime is passed on by the `&&` below and
  // toDay is not called.
  const birthday = epochTime(number(baby, 'birthday'));
  const gender = baby.get('gender');
  return {
    name: text(baby, 'name') || null,
    sex: gender === 'boy' || gender === 'girl' ? gender : null,
    birthDate: birthday && toDay(birthday),
  };
}

/**
 * An action still in progress gets a type for which RULES has no entry, so it is not imported with
 * a missing or provisional end. A group without a title gives an empty name, which the medicine
 * rule turns down.
 */
function actionOf(record: SqliteRow, titles: ReadonlyMap<string, string>): DaybookRow {
  return {
    record,
    type: number(record, 'in_progress') ? 'in_progress' : text(record, 'type'),
    start: epochTime(number(record, 'start_millis')),
    end: epochTime(number(record, 'end_millis')),
    note: text(record, 'notes'),
    group: titles.get(text(record, 'group_uid'))?.trim() ?? '',
  };
}

/**
 * The type is there only to complete the row: the format for measurements gives GROWTH whatever it
 * says. A measurement has no end.
 */
function measurementOf(record: SqliteRow): DaybookRow {
  const start = epochTime(number(record, 'date_millis'));
  return { record, type: 'growth', start, note: text(record, 'notes'), group: '' };
}

/**
 * Gives "5 ml", or just "5" when no unit is stored. An amount of 0 counts as not given, so notes
 * don't show "0 ml".
 */
function amountText(record: SqliteRow): string {
  const value = number(record, 'amount');
  return value ? `${value} ${text(record, 'amount_unit')}`.trim() : '';
}

function number(record: SqliteRow, column: string): number {
  return amount(record.get(column));
}

/**
 * Null and other values that aren't strings become empty text, so callers can test the result or
 * join it without checking for null.
 */
function text(record: SqliteRow, column: string): string {
  const value = record.get(column);
  return typeof value === 'string' ? value : '';
}
