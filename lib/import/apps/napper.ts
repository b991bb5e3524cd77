/*
 * Reads a table of sleeps, feeds and care for one baby and rebuilds the nights, which it holds as
 * separate events. All rows are read and sorted by start before any is collected, because a night
 * is found by walking forward from its bed time. withNights then puts whole sleeps in place of
 * those events and lets the other rows through to the rules. Rules, places and moods share one
 * form, an ordered list of patterns searched by choose.
 */
import type { SleepData } from '@/data/entry/entry';
import { collect, type Format, instant, type Row, type Rule, timed } from '@/import/records/collect';
import * as make from '@/import/records/contents';
import type { ImportResult } from '@/import/records/import-result';
import { celsius, millilitres, numberIn } from '@/import/records/numbers';
import { beginsWith, readTable, rowKey } from '@/import/records/table';
import { isoTime } from '@/import/records/times';
import type { Work } from '@/platform/runtime/in-slices';

const HEADER = 'start,end,category,overallHappiness,babyMoodOnWakeUp';
const [BED_TIME, NIGHT_WAKING, WOKE_UP] = ['BED_TIME', 'NIGHT_WAKING', 'WOKE_UP'];
/** No baby has more degrees Celsius. */
const FAHRENHEIT_FROM = 50;

interface NapperRow extends Row {
  key: string;
  /**
   * Gives the trimmed cell of a column, or '' if the table has no such column.
   */
  field(column: string): string;
}

/** The first pattern that fits decides. */
type Choices<Value> = readonly (readonly [RegExp, Value])[];

const PLACES: Choices<SleepData['place']> = [
  [/stroller/i, 'stroller'],
  [/car/i, 'car'],
  [/crib/i, 'crib'],
  [/bed/i, 'bed'],
  [/arms/i, 'arms'],
];
const MOODS: Choices<SleepData['wokeUp']> = [
  [/happy/i, 'happy'],
  [/calm/i, 'calm'],
  [/upset|cry/i, 'crying'],
];

/**
 * The patterns are in capitals because the category is raised to upper case first. Only the one
 * for naps and sleeps must fit the whole word; the others may match inside a longer category. A
 * diaper with empty content counts as wet.
 */
const RULES: Choices<Rule<NapperRow>> = [
  [
    /^(?:NAP|SLEEP)$/,
    timed('Sleep', ({ field }) =>
      make.sleep({
        place: choose(PLACES, field('howBabySlept')),
        wokeUp: choose(MOODS, field('babyMoodOnWakeUp')),
      }),
    ),
  ],
  [
    /BREAST|NURS/,
    timed('Breast', ({ field }) =>
      make.breast(numberIn(field('breastLeftSeconds')), numberIn(field('breastRightSeconds'))),
    ),
  ],
  [
    /BOTTLE/,
    timed('Bottle', (row) =>
      make.bottle(
        volume(row, 'feedingAmount'),
        /formula/i.test(row.field('bottleFeedingType')) ? 'formula' : 'breastMilk',
      ),
    ),
  ],
  [
    /PUMP/,
    timed('Pump', (row) => make.pumpSides(volume(row, 'amountPumpedLeft'), volume(row, 'amountPumpedRight'))),
  ],
  [
    /DIAPER/,
    instant('Diaper', ({ field }) =>
      make.diaper({
        wet: /pee|wet|both|mixed|^$/i.test(field('diaperContent')),
        dirty: /poo|dirty|both|mixed/i.test(field('diaperContent')),
      }),
    ),
  ],
  [/SOLID/, instant('Solids', () => make.solids())],
  [
    /TEMP/,
    instant('Temperature', ({ field }) => {
      const degrees = numberIn(field('temperature'));
      // 98.6 is above the limit and converted from Fahrenheit; 37.2 and even 50 itself are kept as
      // Celsius.
      return make.temperature(celsius(degrees, degrees > FAHRENHEIT_FROM));
    }),
  ],
  [
    /MEDIC/,
    instant('Medicine', ({ field }) => (field('medicineName') ? make.medicine(field('medicineName')) : null)),
  ],
];

const FORMAT: Format<NapperRow> = {
  ruleFor: ({ type }) => choose(RULES, type),
  idKey: ({ key }, label) => `napper:${label}:${key}`,
  unusable: 'skipped',
};

export function isNapperCsv(text: string): boolean {
  return beginsWith(text, HEADER);
}

export function* parseNapperCsv(text: string): Work<ImportResult> {
  const { header, rows: lines } = yield* readTable(text);
  if (!isNapperCsv(header.join())) throw new Error('not-napper');
  // Of two columns with one name, the later counts.
  const places = new Map(header.map((name, index) => [name.trim(), index]));

  const rows: (NapperRow & { time: number })[] = [];
  for (const cells of lines) {
    // A missing column leads to index -1, which holds no cell and so gives ''.
    const field = (column: string) => cells[places.get(column) ?? -1]?.trim() ?? '';
    const [start, end] = [isoTime(field('start')), isoTime(field('end'))];
    const type = field('category').toUpperCase();
    // A row without a readable start gets the time 0 and sorts as if it were from 1970, ahead of
    // rows with present-day dates.
    rows.push({
      key: rowKey(cells),
      type,
      start,
      end,
      time: start?.getTime() ?? 0,
      note: field('comment'),
      field,
    });
    yield;
  }
  // The sort is stable, so rows that start at the same moment keep their order in the file.
  rows.sort((one, other) => one.time - other.time);
  return yield* collect(withNights(rows), (row) => row, FORMAT);
}

/** The app writes a night as going to bed, each waking and waking up: in their place come the sleeps between them. */
function* withNights(rows: readonly NapperRow[]): Iterable<NapperRow | null> {
  for (const [index, row] of rows.entries()) {
    // A bed time becomes sleeps only if it has a start and its night has an end; otherwise it goes
    // on unchanged, and no rule fits it.
    const night = row.start && row.type === BED_TIME ? nightAfter(rows, index) : null;
    if (night) yield* sleepsOf(row, night);
    else yield row.start && (row.type === NIGHT_WAKING || row.type === WOKE_UP) ? null : row;
  }
}

/** The wakings, and last the waking up. None for a night that has no end. */
function nightAfter(rows: readonly NapperRow[], bedTime: number): NapperRow[] | null {
  const night: NapperRow[] = [];
  for (let index = bedTime + 1; ; index++) {
    const row = rows[index];
    // The end of the table or another bed time before the waking up means that the night was never
    // closed.
    if (!row || row.type === BED_TIME) return null;
    if (row.type === WOKE_UP) return [...night, row];
    // Other rows in the night, such as feeds, are passed over here; withNights yields them on its
    // own.
    if (row.type === NIGHT_WAKING) night.push(row);
  }
}

/**
 * A bed time at 20:00, a waking from 1:00 to 1:30 and a waking up at 6:00 give two sleeps, 20:00
 * to 1:00 and 1:30 to 6:00.
 */
function* sleepsOf(bedTime: NapperRow, night: readonly NapperRow[]): Iterable<NapperRow> {
  let asleepFrom = Number(bedTime.start);
  let count = 0;
  for (const { start: awakeFrom, end: awakeUntil, note } of night) {
    // A waking that starts no later than the current sleep leaves nothing between them. It yields
    // no sleep and uses up no number.
    if (Number(awakeFrom) > asleepFrom) {
      // The number sets apart the keys of one night's sleeps. The note of the bed time goes to the
      // first sleep only, and each sleep takes the note of the waking that ends it.
      yield {
        key: `${bedTime.key}:${count}`,
        type: 'SLEEP',
        start: new Date(asleepFrom),
        end: awakeFrom,
        note: make.joinNotes(count === 0 ? bedTime.note : '', note),
        // These rows have no cells of their own, so place and mood stay undefined.
        field: () => '',
      };
      count++;
    }
    // Number(null) is 0, so a waking without an end counts as over the moment it began. The
    // maximum also keeps overlapping wakings from moving the time back.
    asleepFrom = Math.max(asleepFrom, Number(awakeFrom), Number(awakeUntil));
  }
}

function volume({ field }: NapperRow, column: string): number {
  // One units column holds for all volumes of the row.
  return millilitres(numberIn(field(column)), /imperial|oz|us/i.test(field('units')));
}

function choose<Value>(choices: Choices<Value>, text: string): Value | undefined {
  return choices.find(([pattern]) => pattern.test(text))?.[1];
}
