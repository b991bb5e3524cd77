/*
 * Turns the CSV texts of one archive into one import result per baby. The name of each file tells
 * its kind and its baby; the kind picks the rule that makes a row's cells into an entry. Whether
 * days and months are swapped is settled over the times of all files before any row is collected,
 * and the answer is handed to every group. The files are then grouped by baby, and each group
 * fills a single result.
 */
import { BREAST_SIDES, type DiaperData } from '@/data/entry/entry';
import {
  byWord,
  collect,
  type Format,
  grouped,
  instant,
  type Row,
  type Rule,
} from '@/import/records/collect';
import * as make from '@/import/records/contents';
import {
  emptyResult,
  type ImportedBaby,
  type ImportResult,
  withBabies,
} from '@/import/records/import-result';
import { celsius, grams, millilitres, millimetres, numberIn } from '@/import/records/numbers';
import { type Cells, readTable, rowKey, type Table } from '@/import/records/table';
import { CLOCK, isSwapped, type Lifetime, localTime, swap } from '@/import/records/times';
import type { Work } from '@/platform/runtime/in-slices';

const OWN_NAME = /(?:(?:^|\/)pump|_(?:nursing|diaper|sleep|formula))\.csv$/i;
/**
 * In "Emma_other_activity.csv" the match starts at the first underscore that works, so the kind is
 * "other_activity" and not "activity".
 */
const KIND = /(?:^|[_/])((?:other_)?[a-z]+)\.csv$/i;
/**
 * Something must stand before the underscore, so "pump.csv" and "_sleep.csv" name no baby, while
 * "Anna_Maria_sleep.csv" gives "Anna_Maria".
 */
const AFTER_BABY = /(?<=.)_(?:other_)?[a-z]+\.csv$/i;
/**
 * The groups are named by position, month first; where the archive writes the day first, `swap`
 * has to exchange them.
 */
const TIME = new RegExp(`^(?<month>\\d{1,2})[/.-](?<day>\\d{1,2})[/.-](?<year>\\d{2,4})[\\s,]+${CLOCK}`, 'i');
const STATES = byWord<DiaperData>({
  wet: { wet: true, dirty: false },
  dirty: { wet: false, dirty: true },
  mixed: { wet: true, dirty: true },
  dry: { wet: false, dirty: false },
});

/** One file of the archive: "Emma_sleep.csv" has Emma's sleeps, "pump.csv" is nobody's. */
interface Member {
  name: string;
  kind: string;
  baby: string;
  table: Table;
}

interface NighpRow extends Row {
  cells: Cells;
  kind: string;
  table: Table;
}

/**
 * The keys are the kinds that `KIND` finds in the file names. Durations are multiplied by 60 to
 * give seconds, so a cell of 15 becomes 900.
 */
const RULES = byWord<Rule<NighpRow>>({
  nursing: instant('Breast', (row) =>
    make.breast(value(row, /^left dur/) * 60, value(row, /^right dur/) * 60, {
      firstSide: BREAST_SIDES.find((side) => side === text(row, /^start side/).toLowerCase()),
    }),
  ),
  formula: instant('Bottle', (row) => make.bottle(volume(row, /^amount/), 'formula')),
  expressed: instant('Bottle', (row) => make.bottle(volume(row, /^amount/), 'breastMilk')),
  supplement: instant('Solids', (row) => ({
    ...make.solids([text(row, /^supplement$/)]),
    note: make.joinNotes(amountText(row), row.note),
  })),
  diaper: instant('Diaper', (row) => {
    const state = STATES.get(text(row, /^status$/).toLowerCase());
    return state ? make.diaper(state) : null;
  }),
  sleep: instant('Sleep', (row) => ({ ...make.sleep(), seconds: value(row, /^duration/) * 60 })),
  growth: instant('Growth', (row) => {
    // The unit comes from the header, where "lbs" counts as "lb" too. Whatever holds neither "lb"
    // nor "kg" is taken as grams.
    const weightUnit = (['lb', 'kg'] as const).find((name) => unit(row, /^weight/).includes(name)) ?? 'g';
    return make.growth({
      weightG: grams(value(row, /^weight/), weightUnit),
      lengthMm: length(row, /^length/),
      headMm: length(row, /^head/),
    });
  }),
  medication: instant('Medicine', (row) => {
    const name = text(row, /^medication/);
    return name ? make.medicine(name, amountText(row)) : null;
  }),
  pump: instant('Pump', (row) => {
    // One header gives the unit for all three amounts: that of the left amount, or of the total
    // where the table has no left column.
    const withUnit = row.table.place(/^left amount/) >= 0 ? /^left amount/ : /^total amount/;
    const ml = (column: RegExp) => volume(row, column, withUnit);
    return {
      ...make.pumpSidesOrTotal(ml(/^left amount/), ml(/^right amount/), ml(/^total amount/)),
      seconds: value(row, /^total duration/) * 60,
    };
  }),
  temperature: instant('Temperature', (row) =>
    make.temperature(celsius(value(row, /^temperature/), unit(row, /^temperature/).includes('f'))),
  ),
  milestone: instant('Firsts', (row) => make.first({ title: text(row, /^milestone/) })),
  other_activity: instant('Routine', (row) => {
    // The pattern has no anchor, so "activity" needn't be the first word of the column's name.
    const name = text(row, /activity/);
    return name ? { ...make.routineNamed(name), seconds: value(row, /^duration/) * 60 } : null;
  }),
});

export function isNighpZip(names: readonly string[]): boolean {
  return names.some((name) => OWN_NAME.test(name));
}

/** `files` are the archive's CSV texts by their names. */
export function* parseNighpFiles(files: ReadonlyMap<string, string>, life: Lifetime): Work<ImportResult> {
  const members: Member[] = [];
  for (const [name, content] of files) {
    const kind = KIND.exec(name)?.[1]?.toLowerCase() ?? '';
    members.push({ name, kind, baby: babyOf(name), table: yield* readTable(content) });
  }
  // A date such as 03/04 can't tell its own order, so the times of all files are judged together.
  const dayFirst = yield* isSwapped(timesIn(members), (time) => TIME.exec(time)?.groups, life);

  // Files that name nobody go to the first baby that a file does name. With no such baby, all
  // files share one group under the empty name.
  const firstBaby = members.find(({ baby }) => baby)?.baby ?? '';
  const groups = yield* grouped(members, ({ baby }) => baby || firstBaby);
  const babies: ImportedBaby[] = [];
  for (const [name, own] of groups) {
    babies.push({ name, data: yield* parseOne(own, name, groups.size > 1, dayFirst) });
  }
  return withBabies(babies);
}

function* parseOne(members: Member[], baby: string, several: boolean, dayFirst: boolean): Work<ImportResult> {
  const result = emptyResult();
  result.profile.name = baby || null;
  const format: Format<NighpRow> = {
    ruleFor: ({ kind }) => RULES.get(kind),
    // The baby's name is part of the key just when there are several, so that equal rows of two
    // babies stay apart: "nighp:Sleep:Emma:sleep:" and then the row's own key.
    idKey: ({ kind, cells }, label) => `nighp:${label}:${several ? `${baby}:` : ''}${kind}:${rowKey(cells)}`,
    unusable: 'skipped',
  };

  for (const { name, kind, table } of members) {
    const rowOf = (cells: Cells): NighpRow => {
      const parts = TIME.exec(table.cell(cells, 'Time'))?.groups;
      // A first number above 12 can't be a month, so "13/02/2024" is swapped even where the
      // archive as a whole is not. Without a match the comparison is with NaN, and so false.
      const start = localTime(swap(parts, dayFirst || Number(parts?.month) > 12));
      // The column gives the name where no file name did. The first row with a readable time and a
      // filled cell decides, and later rows don't replace it.
      if (start) result.profile.name ??= table.cell(cells, 'Baby') || null;
      return { cells, kind, table, type: kind || name, start, note: table.cell(cells, 'Note') };
    };
    yield* collect(table.rows, rowOf, format, result);
  }
  return result;
}

function* timesIn(members: Member[]): Iterable<string> {
  for (const { table } of members) for (const cells of table.rows) yield table.cell(cells, 'Time');
}

function babyOf(name: string): string {
  // The folder goes first, or it would become part of the baby's name. A search without a match
  // gives -1, which is raised to 0 and leaves an empty name.
  const file = name.slice(name.lastIndexOf('/') + 1);
  return file.slice(0, Math.max(0, file.search(AFTER_BABY)));
}

function text({ table, cells }: NighpRow, column: RegExp): string {
  return table.cell(cells, column);
}

function value(row: NighpRow, column: RegExp): number {
  return numberIn(text(row, column));
}

/** What stands in parentheses in the column's name. */
function unit({ table }: NighpRow, column: RegExp): string {
  return /\(([^()]{0,20})\)/.exec(table.header[table.place(column)] ?? '')?.[1]?.toLowerCase() ?? '';
}

/**
 * `withUnit` names the column whose header holds the unit, for amounts that take it from another
 * column.
 */
function volume(row: NighpRow, column: RegExp, withUnit = column): number {
  return millilitres(value(row, column), unit(row, withUnit).includes('oz'));
}

function length(row: NighpRow, column: RegExp): number {
  return millimetres(value(row, column), unit(row, column).includes('in'));
}

/** Its unit stands in the cell after it. */
function amountText({ table, cells }: NighpRow): string {
  // The cells "5" and "ml" become "5 ml"; an empty one is dropped before joining, so it leaves no
  // stray space.
  const at = table.place('Amount');
  return at < 0
    ? ''
    : cells
        .slice(at, at + 2)
        .filter(Boolean)
        .join(' ')
        .trim();
}
