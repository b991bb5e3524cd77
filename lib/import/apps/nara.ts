/*
 * Reads a wide table in which every type of record has columns of its own, marked with the type in
 * brackets, and each row carries a key. rowOf gives each row a field function bound to its type,
 * so the rules name a column without the prefix. Profile rows yield no record but fill the profile
 * of the same result that collect is adding to. Milestones are matched by title, for which the
 * caller supplies the titles and normalized evens out the wording.
 */
import { type BreastSide, DIAPER_COLORS, DIAPER_TEXTURES, MEALS } from '@/data/entry/entry';
import type { Sex } from '@/data/records/baby';
import { MILESTONES } from '@/health/milestones/milestones';
import { byWord, collect, instant, type Row, type Rule, timed } from '@/import/records/collect';
import * as make from '@/import/records/contents';
import { emptyResult, type ImportResult } from '@/import/records/import-result';
import { amount, grams, millilitres, millimetres } from '@/import/records/numbers';
import { type Cells, readTable } from '@/import/records/table';
import { epochTime } from '@/import/records/times';
import type { Work } from '@/platform/runtime/in-slices';

/** The English title of one of our milestones. */
export type MilestoneTitle = (key: string) => string;

/**
 * The cell is raised to upper case before the lookup; an unknown word gives null in the profile.
 */
const SEXES = byWord<Sex>({ MALE: 'boy', FEMALE: 'girl' });
const STOP_WORDS = new Set('to them him her his their themselves himself herself a the'.split(' '));

interface NaraRow extends Row {
  key: string;
  /** A column of the row's own type: "Weight" is "[Growth] Weight". */
  field(name: string): string;
  /**
   * From normalized title to milestone key. It is the same map for every row, carried along so
   * that the rule can reach it.
   */
  milestones: ReadonlyMap<string, string>;
}

const RULES = byWord<Rule<NaraRow>>({
  Sleep: timed('Sleep', () => make.sleep()),
  Breastfeed: instant('Breastfeed', (row) =>
    make.breast(number(row, 'Left Duration (Seconds)'), number(row, 'Right Duration (Seconds)'), {
      firstSide: side(row.field('Begin Side')),
      lastSide: side(row.field('End Side')),
    }),
  ),
  'Bottle Feed': instant('Bottle Feed', bottle),
  'Solid Feed': instant('Solid Feed', ({ field }) =>
    make.solids(field('Food').split('\n'), { meal: among(MEALS, field('Meal')) }),
  ),
  Diaper: instant('Diaper', ({ field }) =>
    make.diaper({
      wet: /wet/i.test(field('Type')),
      dirty: /dirty/i.test(field('Type')),
      color: among(DIAPER_COLORS, field('Dirty Color')),
      texture: among(DIAPER_TEXTURES, field('Dirty Texture')),
      blowout: /blowout/i.test(field('Detail')) || undefined,
      rash: /rash/i.test(field('Detail')) || undefined,
    }),
  ),
  Pump: timed('Pump', (row) =>
    make.pumpSidesOrTotal(
      volume(row, 'Left Volume'),
      volume(row, 'Right Volume'),
      volume(row, 'Total Volume'),
    ),
  ),
  Growth: instant('Growth', (row) =>
    make.growth({
      weightG: grams(number(row, 'Weight'), among(['lb', 'g'], row.field('Weight Unit')) ?? 'kg'),
      lengthMm: length(row, 'Height'),
      headMm: length(row, 'Head Size'),
    }),
  ),
  Vaccine: instant('Vaccine', ({ field }) => make.vaccines(field('Vaccine').split('\n'))),
  Routine: instant('Routine', ({ field }) => make.routineNamed(field('Routine'))),
  'Baby First': instant('Baby First', ({ field }) => make.first({ title: field('Baby First') })),
  Milestone: instant('Milestone', ({ field, milestones }) =>
    make.first({ title: field('Milestone'), milestone: milestones.get(normalized(field('Milestone'))) }),
  ),
});

export function* parseNaraCsv(text: string, milestoneTitle: MilestoneTitle): Work<ImportResult> {
  const { header, rows, cell } = yield* readTable(text);
  // Both the check and the row keys depend on this column, so its place is looked up once.
  const keyColumn = header.indexOf('_activityKey');
  if (!header.includes('Type') || keyColumn < 0) throw new Error('not-nara');
  // Both sides of the comparison go through normalized, here and in the rule; changing one alone
  // would break the matching.
  const milestones = new Map(MILESTONES.map(({ key }) => [normalized(milestoneTitle(key)), key]));
  const result = emptyResult();

  function rowOf(cells: Cells): NaraRow | null {
    const type = cell(cells, 'Type');
    // In a row of type Growth, field('Weight') reads the column "[Growth] Weight".
    const field = (name: string) => cell(cells, `[${type}] ${name}`);
    if (type === 'Profile') {
      const sex = SEXES.get(field('Sex').toUpperCase()) ?? null;
      // Replaces the profile as a whole, so with several such rows the last one counts.
      result.profile = {
        birthDate: field('Birth Date') || null,
        sex,
        name: cell(cells, 'Profile Name') || null,
      };
      return null;
    }
    const key = cells[keyColumn];
    // The key alone makes the record's id, so a row without one cannot be told from others and is
    // left out.
    if (!key) return null;
    const start = epochTime(Number(cell(cells, 'Start Date/time (Epoch)')));
    // Only timed types have their end column read; a row of any other type has no end.
    const end = RULES.get(type)?.timed ? epochTime(Number(field('End Date/time (Epoch)'))) : null;
    return { type, key, start, end, note: cell(cells, 'Note'), field, milestones };
  }

  // Passing the result in brings the records and the profile, which rowOf sets along the way,
  // together in one object.
  return yield* collect(
    rows,
    rowOf,
    { ruleFor: ({ type }) => RULES.get(type), idKey: ({ key }) => `nara:${key}`, unusable: 'dropped' },
    result,
  );
}

function bottle(row: NaraRow) {
  const brand = row.field('Formula Name') || undefined;
  const [breastMilk, formula] = [volume(row, 'Breast Milk Volume'), volume(row, 'Formula Volume')];
  // Separate volumes come first, and one of them is enough. The plain Volume column is read only
  // if both are 0.
  if (breastMilk > 0 || formula > 0) return make.mixedBottle(breastMilk, formula, brand);
  const total = volume(row, 'Volume');
  // The total goes wholly to one kind, and any type other than exactly "Breast Milk" counts as
  // formula.
  return row.field('Type') === 'Breast Milk'
    ? make.mixedBottle(total, 0, brand)
    : make.mixedBottle(0, total, brand);
}

/** This app writes a decimal point in every country. */
function number({ field }: NaraRow, name: string): number {
  // parseFloat stops at the first character that is not part of a number, and gives NaN for an
  // empty cell.
  return amount(Number.parseFloat(field(name)));
}

function volume(row: NaraRow, name: string): number {
  // The unit has its own column: "Left Volume" goes with "Left Volume Unit". "fl oz" and "oz" both
  // count as ounces, anything else as millilitres, and the result is rounded to whole millilitres.
  return Math.round(millilitres(number(row, name), /^(?:fl|oz$)/i.test(row.field(`${name} Unit`))));
}

function length(row: NaraRow, name: string): number {
  // Only a unit of exactly "in" means inches; any other, or none, is read as centimetres.
  return millimetres(number(row, name), /^in$/i.test(row.field(`${name} Unit`)));
}

function side(text: string): BreastSide | undefined {
  // An empty cell leaves the side open, while any other word than left counts as right.
  if (!text) return undefined;
  return text.toUpperCase() === 'LEFT' ? 'left' : 'right';
}

function among<Word extends string>(words: readonly Word[], text: string): Word | undefined {
  // Only the text is lowered, so the words passed in must be in lower case. An unknown text gives
  // undefined, which lets a caller choose its own default, such as kg for a weight.
  return words.find((word) => word === text.toLowerCase());
}

/** The same for titles that differ only in pronouns, articles, case and punctuation. */
function normalized(title: string): string {
  // "Rolls over by himself" and "Rolls over by themselves" both become "rolls over by". A title
  // without letters or digits has no match and becomes ''.
  const words = title.toLowerCase().match(/[a-z0-9]+/g) ?? [];
  return words.filter((word) => !STOP_WORDS.has(word)).join(' ');
}
