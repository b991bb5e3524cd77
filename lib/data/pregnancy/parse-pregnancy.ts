import type { PregnancyRecord } from '../records/baby';
import { isRecord, parseJson } from '../records/stored-values';
import { parseDay, toDay } from '../time/calendar-day';

type Check = (value: unknown) => boolean;

const isText = (value: unknown) => typeof value === 'string';
const isDay: Check = (value) => isText(value) && /^\d{4}-/.test(value) && toDay(parseDay(value)) === value;
const isTime: Check = (value) => isText(value) && !Number.isNaN(Date.parse(value));
export const isAmount: Check = (value) => typeof value === 'number' && Number.isFinite(value) && value >= 0;
const isTexts = listOf(isText);

const SHAPES: Record<keyof PregnancyRecord, Check> = {
  dueDate: isDay,
  datedBy: oneOf('lmp', 'ultrasound', 'ivf', 'manual'),
  lmp: isDay,
  cycleDays: isAmount,
  scanDate: isDay,
  scanWeeks: isAmount,
  scanDays: isAmount,
  transferDate: isDay,
  embryoDays: oneOf(3, 5),
  babies: oneOf(2, 3),
  sexes: listOf(oneOf('girl', 'boy', null)),
  consentAt: isTime,
  bornAt: isTime,
  closedAt: isTime,
  broughtBy: isText,
  done: isRecord,
  risks: isTexts,
  lists: isRecord,
  birthPlan: (plan) =>
    isRecord(plan) &&
    isRecord(plan.choices) &&
    Object.values(plan.choices).every(isTexts) &&
    (plan.notes === undefined || isText(plan.notes)),
  nameVotes: isRecord,
  prePregnancyKg: isAmount,
  heightCm: isAmount,
};

/** Fields of many members, where one that is damaged doesn't take the others with it. */
const MEMBER_SHAPES: Record<string, Check> = { done: isDay, lists: isTexts, nameVotes: isTexts };

/**
 * A record may come from any phone of the family. The due date is its mark: whatever has none is an ordinary baby. A
 * field of the wrong shape is left out, and one that this version doesn't know is kept for those that do.
 */
export function parsePregnancy(text: string | null): PregnancyRecord | null {
  const stored = parseJson(text);
  if (!isRecord(stored)) return null;
  const record = { ...stored };
  for (const [name, fits] of Object.entries(SHAPES)) if (!fits(record[name])) delete record[name];
  for (const [name, fits] of Object.entries(MEMBER_SHAPES)) {
    const members = record[name];
    if (isRecord(members)) {
      record[name] = Object.fromEntries(Object.entries(members).filter(([, member]) => fits(member)));
    }
  }
  return isPregnancy(record) ? record : null;
}

function isPregnancy(value: unknown): value is PregnancyRecord {
  return isRecord(value) && isDay(value.dueDate);
}

function oneOf(...allowed: unknown[]): Check {
  return (value) => allowed.includes(value);
}

function listOf(fits: Check): Check {
  return (value) => Array.isArray(value) && value.every(fits);
}
