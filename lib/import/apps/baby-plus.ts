/*
 * Turns a JSON backup, which keeps one list per kind of record, into a single import result. The
 * parser reads the profile first, then walks RULES and hands each named list to collect with the
 * rule for it, all adding to the same result object. Lists without a rule are only counted as
 * skipped. The small helpers at the end replace values of the wrong type with empty ones, so the
 * rules can read a field without checking it first.
 */
import { BREAST_SIDES, type DiaperData } from '@/data/entry/entry';
import { isRecord, parseJson } from '@/data/records/stored-values';
import { roundToTenth } from '@/data/values/statistics';
import { byWord, collect, instant, type Row, type Rule, skip, timed } from '@/import/records/collect';
import * as make from '@/import/records/contents';
import { emptyResult, type ImportResult } from '@/import/records/import-result';
import { amount, grams, millimetres } from '@/import/records/numbers';
import { isoTime } from '@/import/records/times';
import type { Work } from '@/platform/runtime/in-slices';

type Fields = Record<string, unknown>;

/**
 * Lists that have no rule. Their lengths are reported through skip, so a name belongs either here
 * or in RULES, not in both.
 */
const NOT_IMPORTED = [
  'baby_expressingfeed',
  'baby_crying',
  'health_vaccinelog',
  'my_milestones',
  'baby_toothlog',
];
/**
 * Pairs of field name and food name. A group is listed when its field holds an amount above 0, and
 * the foods come out in this order.
 */
const FOOD_GROUPS = Object.entries({
  fruit: 'Fruit',
  vegetable: 'Vegetables',
  grain: 'Grains',
  dairy: 'Dairy',
  meat: 'Meat',
  others: 'Other',
});
/**
 * The rule lowercases the text before looking it up, so the keys have to be in lower case.
 */
const TEXTURES = byWord<DiaperData['texture']>({
  diarrhea: 'runny',
  loose: 'runny',
  soft: 'mushy',
  seedy: 'mushy',
  thick: 'solid',
  sticky: 'solid',
  hard: 'pebbles',
});

interface PlusRow extends Row {
  fields: Fields;
}

/** By the name of the list that holds such records. */
const RULES = byWord<Rule<PlusRow>>({
  baby_nursingfeed: timed('Breast', ({ fields }) =>
    make.breast(amount(fields.leftDuration), amount(fields.rightDuration), {
      firstSide: BREAST_SIDES.find((side) => side === fields.startingBreast),
    }),
  ),
  baby_bottlefeed: instant('Bottle', ({ fields }) =>
    make.bottle(amount(fields.amountML), fields.isFormula ? 'formula' : 'breastMilk'),
  ),
  baby_solidfeed: instant('Solids', ({ fields }) =>
    make.solids(FOOD_GROUPS.filter(([group]) => amount(fields[group]) > 0).map(([, name]) => name)),
  ),
  baby_nappy: instant('Diaper', ({ fields }) =>
    make.diaper({
      wet: /^(?:wet|mixed)$/i.test(text(fields.type)),
      dirty: /^(?:soiled|mixed)$/i.test(text(fields.type)),
      texture: TEXTURES.get(text(fields.details).toLowerCase()),
    }),
  ),
  baby_sleep: timed('Sleep', () => make.sleep()),
  baby_growth: instant('Growth', ({ fields }) =>
    make.growth({
      weightG: grams(amount(fields.weight), 'kg'),
      lengthMm: millimetres(amount(fields.height), false),
      headMm: millimetres(amount(fields.head), false),
    }),
  ),
  baby_temperature: instant('Temperature', ({ fields }) =>
    make.temperature(roundToTenth(amount(fields.temperature))),
  ),
  health_medlog: instant('Medicine', ({ fields }) =>
    text(fields.name) ? make.medicine(text(fields.name), text(fields.dose)) : null,
  ),
});

/**
 * Looks for two quoted keys in the raw text without parsing it. Empty lists are enough, but a text
 * that passes can still be refused by the parser.
 */
export function isBabyPlusJson(source: string): boolean {
  return /"babyprofile"\s*:/.test(source) && /"baby_nursingfeed"\s*:/.test(source);
}

export function* parseBabyPlusJson(source: string): Work<ImportResult> {
  const file = fieldsOf(parseJson(source));
  // A source that is no object has become {} by now and fails here too. An empty babyprofile list
  // passes and gives a profile of nulls.
  if (!Array.isArray(file.babyprofile)) throw new Error('not-babyplus');
  const result = { ...emptyResult(), profile: profileOf(fieldsOf(file.babyprofile[0])) };

  for (const [type, rule] of RULES) {
    const rowOf = (record: unknown): PlusRow => {
      const fields = fieldsOf(record);
      // Lists with a timed rule keep their start in startDate, the others keep their only time in
      // date.
      const start = isoTime(text(rule.timed ? fields.startDate : fields.date));
      return { fields, type, start, end: isoTime(text(fields.endDate)), note: text(fields.note) };
    };
    // The whole list shares one rule, so ruleFor needs no look at the row.
    yield* collect(listOf(file[type]), rowOf, { ruleFor: () => rule, idKey, unusable: 'dropped' }, result);
  }
  for (const name of NOT_IMPORTED) {
    const { length } = listOf(file[name]);
    // Reports the name after the first underscore: 'baby_crying' becomes 'crying'.
    if (length > 0) skip(result, name.slice(name.indexOf('_') + 1), length);
  }
  return result;
}

function idKey({ fields }: PlusRow, label: string): string {
  // The label keeps equal pk values of two lists apart. A pk of 0 counts, as it becomes the
  // non-empty '0'. Without a pk the record's whole content is the key, so any changed field makes
  // a new one.
  const pk = typeof fields.pk === 'number' || typeof fields.pk === 'string' ? String(fields.pk) : '';
  return `babyplus:${label}:${pk || JSON.stringify(fields)}`;
}

function profileOf({ birthdate, gender, name }: Fields): ImportResult['profile'] {
  // Only the leading date is kept: '2023-05-04T10:00:00' gives '2023-05-04'.
  return {
    birthDate: /^\d{4}-\d\d-\d\d/.exec(text(birthdate))?.[0] ?? null,
    sex: gender === 'boy' || gender === 'girl' ? gender : null,
    name: text(name) || null,
  };
}

function fieldsOf(value: unknown): Fields {
  return isRecord(value) ? value : {};
}

function listOf(value: unknown): unknown[] {
  return Array.isArray(value) ? value : [];
}

function text(value: unknown): string {
  return typeof value === 'string' ? value.trim() : '';
}
