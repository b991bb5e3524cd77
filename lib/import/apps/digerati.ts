/*
 * Reads a semicolon-separated table that can hold several babies and writes its dates in more than
 * one form. The order of day and month is settled once from all rows, before any row is read,
 * because a single date such as 03/04/2024 does not reveal it. The header then gives the units,
 * and rowReader builds the function that turns cells into typed rows. Rows are grouped by baby
 * name, each group is collected with the same rules, and withBabies joins the results.
 */
import { BREAST_SIDES } from '@/data/entry/entry';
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
import { type ImportedBaby, type ImportResult, withBabies } from '@/import/records/import-result';
import { grams, millilitres, millimetres, numberIn } from '@/import/records/numbers';
import { beginsWith, type Cells, readTable, rowKey, type Table } from '@/import/records/table';
import { CLOCK, isSwapped, type Lifetime, localTime, swap, type TimeParts } from '@/import/records/times';
import type { Work } from '@/platform/runtime/in-slices';

const HEADER = 'Date;Time;Name;Event;Duration;pause;Breast;Volume';
/**
 * The lookbehind keeps a match from starting in the middle of a longer number.
 */
const TIME = new RegExp(`(?<!\\d)${CLOCK}`, 'i');
/**
 * Fits dates such as "Mar 5, 2024" and "March 5 2024".
 */
const NAMED_MONTH = /^(?<month>[a-z]{3,})\.?\s+(?<day>\d{1,2}),?\s+(?<year>\d{4})(?!\d)/i;
/**
 * Takes the three numbers in any order; dayOf and yearLast decide which of them is the year.
 */
const NUMBERS = /^(\d{1,4})[./-]\s*(\d{1,2})[./-]\s*(\d{1,4})(?!\d)/;
const DURATION = /^(\d+):(\d\d):(\d\d)$/;
const [VOLUME, WEIGHT, HEIGHT, HEAD, DIAPER] = [/^volume/, /^weight/, /^height/, /^head circ/, /^diaper/];

interface DigeratiRow extends Row {
  cells: Cells;
  seconds: number;
  breast: string;
  diaper: string;
  ml: number;
  growth(): make.Content | null;
}

const RULES = byWord<Rule<DigeratiRow>>({
  breastfeeding: timed('Breast', ({ breast, seconds }) => {
    // A feed on both sides is split in half and the right side gets the odd second: 601 seconds
    // become 300 left and 301 right, so the sum stays exact.
    const both = breast.includes('both');
    const left = breast.includes('left') ? seconds : both ? Math.floor(seconds / 2) : 0;
    return make.breast(left, breast.includes('right') ? seconds : both ? seconds - left : 0);
  }),
  'bottle / drink': timed('Bottle', ({ ml }) => make.bottle(ml, 'formula')),
  pumping: timed('Pump', ({ ml, breast }) =>
    make.pump(
      ml,
      BREAST_SIDES.find((side) => breast.includes(side)),
    ),
  ),
  'diaper change': instant('Diaper', ({ diaper }) =>
    make.diaper({ wet: /wet/i.test(diaper), dirty: /dirty/i.test(diaper) }),
  ),
  potty: instant('Diaper', () => make.diaper({ wet: true, dirty: false, potty: true })),
  sleeping: timed('Sleep', () => make.sleep()),
  food: instant('Solid', () => make.solids()),
  growth: instant('Growth', ({ growth }) => growth()),
  health: instant('Health', () => make.visit()),
});

const FORMAT: Format<DigeratiRow> = {
  // The keys of RULES are in lower case, so the event name is lowered before the lookup.
  ruleFor: ({ type }) => RULES.get(type.toLowerCase()),
  idKey: ({ cells }, label) => `digerati:${label}:${rowKey(cells)}`,
  unusable: 'skipped',
};

export function isDigeratiCsv(text: string): boolean {
  return beginsWith(text, HEADER);
}

export function* parseDigeratiCsv(text: string, life: Lifetime): Work<ImportResult> {
  const table = yield* readTable(text, ';');
  const { header, rows, cell } = table;
  if (!isDigeratiCsv(header.join(';'))) throw new Error('not-digerati');
  // yearLast reads each date as day before month; a true result means that the file has them the
  // other way round.
  const monthFirst = yield* isSwapped(rows, (cells) => yearLast(cell(cells, 'Date')), life);
  const rowOf = rowReader(table, monthFirst);

  // Rows without a name go to the first baby named in the file. If no row has a name, they all
  // form one group.
  const firstName = cell(rows.find((cells) => cell(cells, 'Name')) ?? [], 'Name');
  const babies: ImportedBaby[] = [];
  for (const [name, own] of yield* grouped(rows, (cells) => cell(cells, 'Name') || firstName)) {
    babies.push({ name, data: yield* collect(own, rowOf, FORMAT) });
  }
  return withBabies(babies);
}

/** The units stand in the header; the head has those of the height. */
function rowReader({ header, place, cell }: Table, monthFirst: boolean) {
  const headerOf = (column: RegExp) => header[place(column)]?.toLowerCase() ?? '';
  const ounces = headerOf(VOLUME).includes('fl oz');
  const inches = headerOf(HEIGHT).includes('(in)');
  // '(lb' is left open so that '(lbs)' fits as well. A header with neither unit means grams.
  const weightUnit = headerOf(WEIGHT).includes('(oz)') ? 'oz' : headerOf(WEIGHT).includes('(lb') ? 'lb' : 'g';

  return (cells: Cells): DigeratiRow => {
    const clock = TIME.exec(cell(cells, 'Time'))?.groups;
    // Spreading undefined adds nothing, so a date or clock that did not match just leaves its
    // parts out.
    const start = localTime({ ...dayOf(cell(cells, 'Date'), monthFirst), ...clock });
    const [, hours, minutes, rest] = DURATION.exec(cell(cells, 'Duration')) ?? [];
    // "1:05:30" gives 3600 + 300 + 30 = 3930 seconds. The end is derived from this, as the table
    // has a duration but no end time.
    const seconds = numberIn(hours) * 3600 + numberIn(minutes) * 60 + numberIn(rest);
    return {
      cells,
      type: cell(cells, 'Event'),
      start,
      end: start && new Date(start.getTime() + seconds * 1000),
      note: cell(cells, 'Note'),
      seconds,
      breast: cell(cells, 'Breast').toLowerCase(),
      diaper: cell(cells, DIAPER),
      ml: millilitres(numberIn(cell(cells, VOLUME)), ounces),
      // A function, so that the three measures are worked out only for rows whose rule asks for
      // them.
      growth: () =>
        make.growth({
          weightG: grams(numberIn(cell(cells, WEIGHT)), weightUnit),
          lengthMm: millimetres(numberIn(cell(cells, HEIGHT)), inches),
          headMm: millimetres(numberIn(cell(cells, HEAD)), inches),
        }),
    };
  };
}

function dayOf(text: string, monthFirst: boolean): TimeParts | undefined {
  const [, year, month, day] = NUMBERS.exec(text) ?? [];
  // Tries a named month first, then a date with the year last, then one with the year first.
  // "2024-03-05" fails the first two, because 2024 cannot be a day, and is read as year, month,
  // day.
  return NAMED_MONTH.exec(text)?.groups ?? swap(yearLast(text), monthFirst) ?? { year, month, day };
}

function yearLast(text: string): TimeParts | undefined {
  const [, day, month, year] = NUMBERS.exec(text) ?? [];
  // Without a match, day is undefined and Number gives NaN, which fails the comparison too.
  // "05/13/2024" comes out as day 5 and month 13 until swap exchanges them.
  return Number(day) <= 31 ? { day, month, year } : undefined;
}
