/*
 * Reads a table for one baby in which the same few columns hold different facts for each type of
 * record. rowOf copies the cells under the names of their columns, and the rule for the type knows
 * what each one means there: a diaper, for instance, has its color in the duration. Feeds are
 * divided by their location into bottle and breast. Row keys come from a stateful function made
 * anew for each file, so rows must pass through it in file order.
 */
import type { BreastSide, DiaperData } from '@/data/entry/entry';
import { roundToTenth } from '@/data/values/statistics';
import { byWord, collect, instant, type Row, type Rule, timed } from '@/import/records/collect';
import * as make from '@/import/records/contents';
import type { ImportResult } from '@/import/records/import-result';
import { celsius, figureBefore, grams, millilitres, millimetres, numberIn } from '@/import/records/numbers';
import { type Cells, readTable, rowKey } from '@/import/records/table';
import { localTime } from '@/import/records/times';
import type { Work } from '@/platform/runtime/in-slices';

/**
 * Open at the end, so seconds after the minutes are ignored.
 */
const TIME = /^(?<year>\d{4})-(?<month>\d\d)-(?<day>\d\d)[\sT](?<hour>\d{1,2}):(?<minute>\d\d)/;
/**
 * Hours, minutes and the letter of the side: "0:10R" is ten minutes on the right.
 */
const SIDE = /^(\d+):(\d\d)\s*([LR])$/i;
/**
 * Tells whether a cell holds a volume at all, as the rule for pumping has to search several cells
 * for one.
 */
const VOLUME = /\d\s*(?:ml|oz)\b/i;
const COLORS = byWord<DiaperData['color']>({
  yellow: 'yellow',
  brown: 'brown',
  black: 'black',
  green: 'green',
  red: 'red',
  white: 'gray',
  gray: 'gray',
  grey: 'gray',
});
const TEXTURES = byWord<DiaperData['texture']>({
  solid: 'solid',
  loose: 'mushy',
  runny: 'runny',
  mucousy: 'mucousy',
  hard: 'pebbles',
});

const findPounds = figureBefore('lb');
const findOunces = figureBefore('oz');
const findFeet = figureBefore('ft');
const findInches = figureBefore('in');

/** The columns are named for a sleep; every other type puts into them what it likes. */
interface HuckleberryRow extends Row {
  cells: Cells;
  startText: string;
  duration: string;
  startCondition: string;
  location: string;
  endCondition: string;
}

/**
 * Stands outside RULES because such rows have the type Feed, which RULES gives to the breast;
 * ruleFor picks it by the location.
 */
const BOTTLE = instant<HuckleberryRow>('Bottle', ({ startCondition, endCondition }) =>
  make.bottle(volume(endCondition), /breast/i.test(startCondition) ? 'breastMilk' : 'formula'),
);

const RULES = byWord<Rule<HuckleberryRow>>({
  Sleep: timed('Sleep', () => make.sleep()),
  Feed: timed('Breast', breastFeed),
  Solids: instant('Solids', ({ startCondition, endCondition }) =>
    make.solids(startCondition.split(',').map(capitalized), {
      reaction: /allergic/i.test(endCondition) || undefined,
    }),
  ),
  Diaper: instant('Diaper', ({ duration, startCondition, location, endCondition }) => {
    // Only the word before the first comma or colon counts: "Pee:medium" gives "pee".
    const state = endCondition.split(/[,:]/, 1).join().trim().toLowerCase();
    return make.diaper({
      wet: state === 'pee' || state === 'both',
      dirty: state === 'poo' || state === 'both',
      color: COLORS.get(duration.toLowerCase()),
      texture: TEXTURES.get(startCondition.toLowerCase()),
      rash: /rash/i.test(location) || undefined,
    });
  }),
  Growth: instant('Growth', ({ startCondition, location, endCondition }) =>
    make.growth({
      weightG: weight(startCondition),
      lengthMm: length(location),
      headMm: length(endCondition),
    }),
  ),
  Temp: instant('Temp', ({ startCondition }) =>
    make.temperature(roundToTenth(celsius(numberIn(startCondition), /f/i.test(startCondition)))),
  ),
  Meds: instant('Meds', ({ startCondition, location }) => {
    // With a location, that is the name and the start condition is the dose. Without one, the
    // start condition is the name.
    if (location) return make.medicine(location, startCondition);
    return startCondition ? make.medicine(startCondition) : null;
  }),
  Pump: timed('Pump', ({ startCondition, location, endCondition }) => {
    // Two volumes, in the start and the end condition, are one amount per side and are added.
    // Otherwise the first of the three cells that holds a volume is the total.
    if (VOLUME.test(startCondition) && VOLUME.test(endCondition)) {
      return make.pump(volume(startCondition) + volume(endCondition));
    }
    return make.pump(volume([startCondition, location, endCondition].find((text) => VOLUME.test(text))));
  }),
});

export function isHuckleberryCsv(text: string): boolean {
  // Looks at the first line alone, without its quotes and carriage return, so the check stays
  // cheap for a long text.
  const columns = text.split('\n', 1).join().replace(/["\r]/g, '').split(',');
  return columns[0] === 'Type' && columns.includes('Start Condition') && columns.includes('End Condition');
}

export function* parseHuckleberryCsv(text: string): Work<ImportResult> {
  const { header, rows, cell } = yield* readTable(text);
  if (header[0] !== 'Type' || !header.includes('Start Condition')) throw new Error('not-huckleberry');

  function rowOf(cells: Cells): HuckleberryRow | null {
    const type = cell(cells, 'Type');
    // A line without a type gives no row.
    if (!type) return null;
    const startText = cell(cells, 'Start');
    return {
      cells,
      type,
      startText,
      start: localTime(TIME.exec(startText)?.groups),
      end: localTime(TIME.exec(cell(cells, 'End'))?.groups),
      note: cell(cells, 'Notes'),
      duration: cell(cells, 'Duration'),
      startCondition: cell(cells, 'Start Condition'),
      location: cell(cells, 'Start Location'),
      endCondition: cell(cells, 'End Condition'),
    };
  }

  return yield* collect(rows, rowOf, {
    ruleFor: ({ type, location }) => (type === 'Feed' && /bottle/i.test(location) ? BOTTLE : RULES.get(type)),
    idKey: keyMaker(),
    unusable: 'dropped',
  });
}

/** A key leaves out end, duration and note, which may be edited later. Rows that differ only there are numbered. */
function keyMaker() {
  // For each key, the distinct rows seen with it and their numbers, in order of appearance.
  const rowsByKey = new Map<string, Map<string, number>>();
  return ({ cells, type, startText, startCondition, location, endCondition }: HuckleberryRow) => {
    const key = `huckleberry:${type}:${startText}:${startCondition}:${location}:${endCondition}`;
    const rows = rowsByKey.get(key) ?? new Map<string, number>();
    const row = rowKey(cells);
    // A row seen before gets its old number again, a new one the next. Rows A, B and A with the
    // same key get the key itself, the key with ":1", and the key itself again, so exact
    // duplicates share one key.
    const number = rows.get(row) ?? rows.size;
    rowsByKey.set(key, rows.set(row, number));
    return number === 0 ? key : `${key}:${number}`;
  };
}

function breastFeed({ startCondition, endCondition }: HuckleberryRow) {
  const [first, last] = [timedSide(startCondition), timedSide(endCondition)];
  // Adds both cells, since they may name the same side: "0:10L" and "0:05L" give 900 seconds on
  // the left.
  const seconds = (side: BreastSide) =>
    (first?.side === side ? first.seconds : 0) + (last?.side === side ? last.seconds : 0);
  // The app writes the right side first, whichever was.
  const usual = first?.side === 'right' && last?.side === 'left';
  // Right before left is how the app writes a feed on both sides, so it tells nothing about the
  // order and none is passed on. Any other combination is taken at its word.
  const order = usual ? undefined : { firstSide: first?.side, lastSide: last?.side };
  return make.breast(seconds('left'), seconds('right'), order);
}

function timedSide(text: string): { side: BreastSide; seconds: number } | undefined {
  // Without a match the letter is undefined, and so is the result. "1:05L" gives 65 minutes, or
  // 3900 seconds, on the left.
  const [, hours, minutes, letter] = SIDE.exec(text) ?? [];
  if (!letter) return undefined;
  return {
    side: /l/i.test(letter) ? 'left' : 'right',
    seconds: (numberIn(hours) * 60 + numberIn(minutes)) * 60,
  };
}

/**
 * The default covers a search that found no cell with a volume.
 */
function volume(text = ''): number {
  return millilitres(numberIn(text), /oz/i.test(text));
}

function weight(text: string): number {
  const [pounds, ounces] = [findPounds(text), findOunces(text)];
  // Pounds and ounces may stand together or alone; the missing one counts as 0.
  if (pounds || ounces) return grams(pounds?.value ?? 0, 'lb') + grams(ounces?.value ?? 0, 'oz');
  // A bare number is in kilograms. Grams need a "g" without "kg": "3500g" is read as grams, "3.5"
  // and "3.5kg" as kilograms.
  return grams(numberIn(text), /kg/i.test(text) || !/g/i.test(text) ? 'kg' : 'g');
}

function length(text: string): number {
  const [feet, inches] = [findFeet(text), findInches(text)];
  // "1ft 10in" becomes 12 + 10 = 22 inches.
  if (feet || inches) return millimetres((feet?.value ?? 0) * 12 + (inches?.value ?? 0), true);
  // Millimetres are taken as they are; a number with no unit is in centimetres.
  return /mm/i.test(text) ? numberIn(text) : millimetres(numberIn(text), false);
}

function capitalized(food: string): string {
  // An empty name stays empty, since charAt gives '' there.
  const name = food.trim();
  return name.charAt(0).toUpperCase() + name.slice(1);
}
