/*
 * Reads a CSV export in which each row is one activity and turns it into an import result.
 * parseBabyConnectCsv checks the header, settles for the whole table whether the day or the month
 * comes first, and only then converts rows. rowOf makes a typed row of the cells, and `collect`
 * gets the rule for its activity through FORMAT. Much of the detail is found only in the export's
 * English sentence, so many rules search it with patterns. The baby's name is taken from there
 * too, as a side effect of rowOf on the shared result.
 */
import type { Routine } from '@/data/entry/entry';
import { byWord, collect, type Format, instant, type Row, type Rule, timed } from '@/import/records/collect';
import * as make from '@/import/records/contents';
import { emptyResult, type ImportResult } from '@/import/records/import-result';
import { celsius, figureBefore, grams, millilitres, millimetres, numberIn } from '@/import/records/numbers';
import { beginsWith, type Cells, readTable, rowKey, type Table } from '@/import/records/table';
import { CLOCK, isSwapped, type Lifetime, localTime, swap, type TimeParts } from '@/import/records/times';
import type { Work } from '@/platform/runtime/in-slices';

const HEADER = 'Date and Time,End Time,Duration (min),Activity,Quantity,Extra data,Text';
const [START, END] = ['Date and Time', 'End Time'];
/**
 * The groups are named as if the month came first: "3/4/24" gives month 3 and day 4. When the
 * table turns out to be the other way round, `swap` exchanges them.
 */
const TIME = new RegExp(`^(?<month>\\d{1,2})/(?<day>\\d{1,2})/(?<year>\\d{2,4})\\s+${CLOCK}`, 'i');
/**
 * Matches from the space before the verb, so that everything ahead of it is the name. The
 * lookbehind asks for at least one character there.
 */
const AFTER_NAME = /(?<=\S)\s+(?:nursed|drank|slept|had|ate|weight|temperature|height)\b/i;
/** Older exports write "9min". */
const LEFT = /(?<!\d)(?:(\d+)h\s*)?(\d+)m(?:in)?\s+left\b/i;
/**
 * Hours are optional: "1h 5m right" gives 1 and 5, "10m right" only 10.
 */
const RIGHT = /(?<!\d)(?:(\d+)h\s*)?(\d+)m(?:in)?\s+right\b/i;
const OUNCES = /\boz\b/i;
/**
 * The first match wins, so a text with both "tummy" and "play" counts as tummy time.
 */
const ACTIVITIES: readonly [RegExp, Routine][] = [
  [/tummy/i, 'tummyTime'],
  [/play/i, 'play'],
  [/walk|stroll/i, 'walk'],
];

const findDegrees = figureBefore('[CF]');

interface ConnectRow extends Row {
  cells: Cells;
  minutes: number;
  quantity: number;
  extra: string;
  /** The app's own sentence: "Emma nursed 10m left". */
  text: string;
}

/**
 * The keys are in lower case because ruleFor lowers the activity before it looks it up. A rule
 * gives null when the row lacks what its entry needs, such as a medicine's name.
 */
const RULES = byWord<Rule<ConnectRow>>({
  nursing: timed('Breast', ({ text, minutes }) => {
    // "Emma nursed 10m left" gives 600 and 0 seconds. When the sentence names no side, the whole
    // duration is put on the left: 15 minutes become 900 and 0.
    const [left, right] = [sideSeconds(text, LEFT), sideSeconds(text, RIGHT)];
    return left + right > 0 ? make.breast(left, right) : make.breast(minutes * 60, 0);
  }),
  bottle: timed('Bottle', ({ quantity, extra, text }) =>
    make.bottle(millilitres(quantity, OUNCES.test(text)), /formula/i.test(extra) ? 'formula' : 'breastMilk'),
  ),
  diaper: instant('Diaper', ({ extra }) =>
    make.diaper({ wet: /wet/i.test(extra), dirty: /\bBM\b/i.test(extra) }),
  ),
  sleep: timed('Sleep', () => make.sleep()),
  pumping: timed('Pump', ({ quantity, extra, text }) => {
    // The side is taken only from the very end of the sentence, and stays undefined without "(L)"
    // or "(R)" there.
    const side = /\(L\)$/i.test(text) ? 'left' : /\(R\)$/i.test(text) ? 'right' : undefined;
    return make.pump(millilitres(quantity, OUNCES.test(extra)), side);
  }),
  bath: timed('Routine', () => make.routine('bath')),
  medicines: instant('Medicine', ({ text }) => {
    // The name is what precedes the colon. Without a colon indexOf gives -1, which is raised to 0,
    // so the name is empty and the row gives no entry.
    const name = text.slice(0, Math.max(0, text.indexOf(':'))).trim();
    return name ? make.medicine(name) : null;
  }),
  activity: timed('Routine', ({ text }) => {
    const found = ACTIVITIES.find(([words]) => words.test(text));
    return found ? make.routine(found[1]) : null;
  }),
  vaccines: instant('Vaccine', ({ text }) => make.vaccines([text.replace(/[^\p{L}\p{N}\s(),./-]/gu, '')])),
  health: instant('Health', ({ text, note }) => ({ ...make.visit(), note: make.joinNotes(text, note) })),
  solid: timed('Solid', () => make.solids()),
  weight: instant('Growth', ({ quantity, extra }) =>
    make.growth({ weightG: grams(quantity, /lb/i.test(extra) ? 'lb' : /^g/i.test(extra) ? 'g' : 'kg') }),
  ),
  height: instant('Growth', (row) => make.growth({ lengthMm: length(row) })),
  'head size': instant('Growth', (row) => make.growth({ headMm: length(row) })),
  temperature: instant('Temperature', ({ extra, text }) => {
    // The sentence is searched only when the extra data is empty, not when that holds no
    // temperature.
    const degrees = findDegrees(extra || text);
    return degrees ? make.temperature(celsius(degrees.value, degrees.unit === 'f')) : null;
  }),
});

const FORMAT: Format<ConnectRow> = {
  ruleFor: ({ type }) => RULES.get(type.toLowerCase()),
  // No column read here is an id, so the key is made from the cells themselves.
  idKey: ({ cells }, label) => `babyconnect:${label}:${rowKey(cells)}`,
  unusable: 'skipped',
};

export function isBabyConnectCsv(text: string): boolean {
  return beginsWith(text, HEADER);
}

export function* parseBabyConnectCsv(source: string, life: Lifetime): Work<ImportResult> {
  const table = yield* readTable(source);
  const { header, rows, cell } = table;
  // Joining the parsed header with commas gives it the form of HEADER, so one check serves both
  // the raw text and the table.
  if (!isBabyConnectCsv(header.join())) throw new Error('not-babyconnect');
  // A date like 3/4 can be read both ways, so the order is decided once from all the times. It has
  // to be known before the first row is converted.
  const dayFirst = yield* isSwapped(timesIn(table), partsOf, life);
  const timeOf = (cells: Cells, column: string) => localTime(swap(partsOf(cell(cells, column)), dayFirst));
  const result = emptyResult();

  function rowOf(cells: Cells): ConnectRow {
    const start = timeOf(cells, START);
    const text = cell(cells, 'Text');
    // Keeps the first name found. While none is, each further row with a start time is tried.
    if (start) result.profile.name ??= nameIn(text);
    return {
      cells,
      type: cell(cells, 'Activity'),
      start,
      end: timeOf(cells, END),
      note: cell(cells, 'Notes'),
      minutes: numberIn(cell(cells, 'Duration (min)')),
      quantity: numberIn(cell(cells, 'Quantity')),
      extra: cell(cells, 'Extra data'),
      text,
    };
  }

  return yield* collect(rows, rowOf, FORMAT, result);
}

/**
 * End times are included as well, as they too can show which number is the day.
 */
function* timesIn({ rows, cell }: Table): Iterable<string> {
  for (const cells of rows) yield* [cell(cells, START), cell(cells, END)];
}

/**
 * Undefined for an empty or unreadable cell, as the end time of a momentary activity may be.
 */
function partsOf(time: string): TimeParts | undefined {
  return TIME.exec(time)?.groups;
}

function nameIn(text: string): string | null {
  const end = text.search(AFTER_NAME);
  return end > 0 ? text.slice(0, end) : null;
}

/**
 * "1h 5m left" gives (1 × 60 + 5) × 60 = 3900. When the side isn't mentioned, both figures are
 * undefined and numberIn has to cope with that.
 */
function sideSeconds(text: string, side: RegExp): number {
  const [, hours, minutes] = side.exec(text) ?? [];
  return (numberIn(hours) * 60 + numberIn(minutes)) * 60;
}

/**
 * Feet are turned into inches first: 2 ft are passed on as 24 in. The second argument tells
 * whether the figure is in inches.
 */
function length({ quantity, extra }: ConnectRow): number {
  return /ft/i.test(extra) ? millimetres(quantity * 12, true) : millimetres(quantity, /in/i.test(extra));
}
