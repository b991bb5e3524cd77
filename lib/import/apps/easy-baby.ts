/*
 * Reads a comma-separated table in which most facts of a record sit in one free text, the Details
 * cell. The raw text first passes through fixQuotes, since unpaired quotes would upset the
 * splitting into cells. Rows are then grouped by baby and collected, with the rule chosen by
 * category. The rules pick sides, durations, volumes and measures out of the details with the
 * patterns and helpers of this module, and a figure that is not found counts as 0.
 */
import { BREAST_SIDES, type BreastSide } from '@/data/entry/entry';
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
import { celsius, figureBefore, grams, millilitres, millimetres, numberIn } from '@/import/records/numbers';
import { beginsWith, type Cells, readTable, rowKey } from '@/import/records/table';
import { CLOCK, localTime } from '@/import/records/times';
import type { Work } from '@/platform/runtime/in-slices';

const HEADER = 'Baby,RecordCategory,StartDate,FinishDate,Details';
const TIME = new RegExp(`^(?<year>\\d{4})[/-](?<month>\\d{1,2})[/-](?<day>\\d{1,2})(?:\\s+|T)${CLOCK}`, 'i');
/**
 * Also takes the spaces and the comma after the word, so that what remains begins with the side's
 * own figure.
 */
const AFTER_SIDE = { left: /left\s*(?:,\s*)?/i, right: /right\s*(?:,\s*)?/i };
/**
 * Each part is optional, so this matches an empty text too and then leaves its groups undefined.
 * It stops at the first thing that is no duration, which keeps one side from taking in the other.
 */
const DURATION = /^(?:(\d+)\s*h\s*)?(?:(\d+)\s*min\s*)?(?:(\d+)\s*s)?/i;
/**
 * The dose is a figure with a unit after a comma at the very end: "Syrup, 2.5 ml" gives "2.5 ml".
 */
const DOSE = /,\s*([\d.,]{1,20}\s*[a-zµ]+\.?)$/i;

const findVolume = figureBefore('oz|ml');
/**
 * Tied to the end of the text, so a figure inside the name of a food is not taken for the portion.
 */
const findPortion = figureBefore('(?:oz|ml|g)$');
const findDegrees = figureBefore('[℉℃FC]');
const findMeasure = figureBefore('kg|g|lb|cm|in');

interface EasyRow extends Row {
  cells: Cells;
  /** The app's own description: "Left 10min, Right 5min". */
  details: string;
}

const RULES = byWord<Rule<EasyRow>>({
  breastfeed: timed('Breast', ({ details }) =>
    make.breast(sideSeconds(details, 'left'), sideSeconds(details, 'right'), {
      firstSide: BREAST_SIDES.find((side) => details.toLowerCase().startsWith(side)),
    }),
  ),
  bottle: instant('Bottle', ({ details }) =>
    make.bottle(volume(details), /breast|milk|leche/i.test(details) ? 'breastMilk' : 'formula'),
  ),
  solids: instant('Solids', ({ details, note }) => {
    // "Apple puree, 50g" gives the food "Apple puree", and "50g" moves into the note, ahead of the
    // row's own note.
    const portion = findPortion(details);
    const food = portion ? details.slice(0, portion.index).trimEnd().replace(/,$/, '') : details;
    return { ...make.solids([food]), note: make.joinNotes(portion?.text ?? '', note) };
  }),
  'poop & pee': instant('Diaper', () => make.diaper({ wet: true, dirty: true })),
  pee: instant('Diaper', () => make.diaper({ wet: true, dirty: false })),
  poop: instant('Diaper', () => make.diaper({ wet: false, dirty: true })),
  diaper: instant('Diaper', ({ details }) => {
    // Details that name neither kind count as wet. With a word for dirty, wet needs a word of its
    // own.
    const dirty = /poo|dirty|stool/i.test(details);
    return make.diaper({ wet: !dirty || /pee|wet|urin/i.test(details), dirty });
  }),
  pump: timed('Pump', ({ details }) =>
    make.pumpSidesOrTotal(sideVolume(details, 'left'), sideVolume(details, 'right'), volume(details)),
  ),
  temperature: instant('Temperature', ({ details }) => {
    const degrees = findDegrees(details);
    return degrees ? make.temperature(celsius(degrees.value, '℉f'.includes(degrees.unit))) : null;
  }),
  weight: instant('Growth', ({ details }) => {
    // Without a figure the weight is 0, and a unit other than kg or lb is taken as grams.
    const { value = 0, unit } = findMeasure(details) ?? {};
    return make.growth({ weightG: grams(value, unit === 'kg' || unit === 'lb' ? unit : 'g') });
  }),
  height: instant('Growth', ({ details }) => make.growth({ lengthMm: length(details) })),
  'head circumference': instant('Growth', ({ details }) => make.growth({ headMm: length(details) })),
  medicine: instant('Medicine', ({ details }) => {
    // Details of several lines are kept whole as the name. With no dose found, slice gets
    // undefined as its end and cuts nothing off.
    const dose = /[\r\n]/.test(details) ? null : DOSE.exec(details);
    return make.medicine(details.slice(0, dose?.index).trim(), dose?.[1]);
  }),
  vaccine: instant('Vaccine', ({ details }) => make.vaccines([details])),
  sleeping: timed('Sleep', () => make.sleep()),
  sleep: timed('Sleep', () => make.sleep()),
});

const FORMAT: Format<EasyRow> = {
  ruleFor: ({ type }) => RULES.get(type.toLowerCase()),
  idKey: ({ cells }, label) => `easybaby:${label}:${rowKey(cells)}`,
  unusable: 'dropped',
};

export function isEasyBabyCsv(text: string): boolean {
  return beginsWith(text, HEADER);
}

export function* parseEasyBabyCsv(text: string): Work<ImportResult> {
  // The quotes have to be mended before the table is read.
  const { header, rows, cell } = yield* readTable(yield* fixQuotes(text));
  if (!isEasyBabyCsv(header.join())) throw new Error('not-easybaby');
  const rowOf = (cells: Cells): EasyRow => ({
    cells,
    type: cell(cells, 'RecordCategory'),
    start: localTime(TIME.exec(cell(cells, 'StartDate'))?.groups),
    end: localTime(TIME.exec(cell(cells, 'FinishDate'))?.groups),
    note: cell(cells, 'Note'),
    details: cell(cells, 'Details'),
  });

  const babies: ImportedBaby[] = [];
  for (const [name, own] of yield* grouped(rows, (cells) => cell(cells, 'Baby'))) {
    babies.push({ name, data: yield* collect(own, rowOf, FORMAT) });
  }
  return withBabies(babies);
}

/** The app puts quotes around a line's last cell, and forgets to double those inside it. */
function* fixQuotes(text: string): Work<string> {
  const pieces: string[] = [];
  // The group in the pattern makes split keep the line breaks as pieces, so joining them restores
  // the text with its own breaks.
  for (const piece of text.split(/([\r\n\u2028\u2029])/)) {
    const line = piece.trimEnd();
    // Searching from three characters before the end keeps the opening quote apart from the
    // closing one, which is the last character.
    const open = line.lastIndexOf(',"', line.length - 3);
    const inner = open >= 0 && line.endsWith('"') ? line.slice(open + 2, -1) : '';
    // A cell that already holds a doubled quote is left alone, as doubling again would change its
    // text. The line a,"say "hi"" has the inner text say "hi" and is rewritten as a,"say ""hi""".
    const broken = inner.includes('"') && !inner.includes('""');
    pieces.push(broken ? `${line.slice(0, open)},"${inner.replaceAll('"', '""')}"` : piece);
    yield;
  }
  return pieces.join('');
}

/**
 * The details behind the name of the side, or '' if that side is not mentioned.
 */
function after(details: string, side: BreastSide): string {
  const match = AFTER_SIDE[side].exec(details);
  return match ? details.slice(match.index + match[0].length) : '';
}

/**
 * For "Left 10min, Right 5min" the left side reads "10min, Right 5min" and gives 600 seconds; the
 * right side reads "5min" and gives 300.
 */
function sideSeconds(details: string, side: BreastSide): number {
  const [, hours, minutes, seconds] = DURATION.exec(after(details, side)) ?? [];
  return numberIn(hours) * 3600 + numberIn(minutes) * 60 + numberIn(seconds);
}

function sideVolume(details: string, side: BreastSide): number {
  const rest = after(details, side);
  // The figure must follow the side directly. In "Left, Right 60ml" the rest after left is "Right
  // 60ml", whose figure comes later, so left gets 0 and not the volume of the right.
  return findVolume(rest)?.index === 0 ? volume(rest) : 0;
}

function volume(text: string): number {
  const { value = 0, unit } = findVolume(text) ?? {};
  return millilitres(value, unit === 'oz');
}

function length(details: string): number {
  // Any unit other than inches is read as centimetres.
  const { value = 0, unit } = findMeasure(details) ?? {};
  return millimetres(value, unit === 'in');
}
