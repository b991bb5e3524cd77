import type { DIAPER_IRRITATIONS, DiaperData } from '@/data/entry/entry';
import { DAY } from '@/data/time/dates';
import { toggleItem } from '@/data/values/with-item';

const POTTY_AGE = 365 * DAY;

/** What each group of the form shows and changes. */
export interface DiaperGroupProps {
  diaper: DiaperData;
  onChange: (fields: Partial<DiaperData>) => void;
}

/** What the form starts with. */
export function openedDiaper(stored?: DiaperData): DiaperData {
  if (!stored) return { wet: true, dirty: false };
  // Older versions only knew that the skin was red.
  return stored.rash && !stored.irritation ? { ...stored, irritation: ['redness'] } : stored;
}

/** What is stored: nothing about what wasn't in the diaper. */
export function diaperRecord(form: DiaperData): DiaperData {
  const wetAmount = form.wet ? form.wetAmount : undefined;
  if (form.dirty) return { ...form, wetAmount };
  const { wet, dirty, rash, irritation, potty, accident } = form;
  return {
    wet,
    dirty,
    rash,
    irritation,
    potty: potty || undefined,
    accident: accident || undefined,
    wetAmount,
  };
}

export function toggleIrritation(
  { irritation: before = [] }: DiaperData,
  code: (typeof DIAPER_IRRITATIONS)[number],
): Pick<DiaperData, 'rash' | 'irritation'> {
  const after = toggleItem(before, code);
  return { rash: after.length > 0, irritation: after.length > 0 ? after : undefined };
}

/** Whether the child may be learning to do without diapers. */
export function isPottyAge(birthDate: Date, at: Date): boolean {
  return at.getTime() - birthDate.getTime() >= POTTY_AGE;
}
