import { joinLabels, joinMeds, splitLabels, splitMeds } from '@/data/records/card-lists';
import { isRecord } from '@/data/records/stored-values';

import { readFlat } from './read-flat';

type Fields = Record<string, unknown>;

/** The lists that a medical card holds as text: into the pieces that each parent adds or removes, and back again. */
const LISTS: Record<
  string,
  { split: (text: string) => unknown; join: (pieces: unknown, card: Fields) => string }
> = {
  allergies: { split: splitLabels, join: joinTexts },
  conditions: { split: splitLabels, join: joinTexts },
  medications: {
    split: (text) => Object.fromEntries(splitMeds(text).map(({ name, dose }) => [name, dose])),
    join: (doses) =>
      joinMeds(Object.entries(fieldsOf(doses)).map(([name, dose]) => ({ name, dose: String(dose) }))),
  },
  medicationPlans: {
    split: (text) => readFlat(text) ?? {},
    // A plan goes with its medicine.
    join: (plans, { medications }) => {
      const kept = Object.entries(fieldsOf(plans)).filter(([name]) =>
        Object.hasOwn(fieldsOf(medications), name),
      );
      return kept.length > 0 ? JSON.stringify(Object.fromEntries(kept)) : '';
    },
  },
};

export function splitCard(card: unknown): Fields {
  const fields = Object.entries(fieldsOf(card)).map(([name, value]) => [
    name,
    Object.hasOwn(LISTS, name) ? LISTS[name]?.split(typeof value === 'string' ? value : '') : value,
  ]);
  return Object.fromEntries(fields);
}

/** Empty lists are left out, as the card's form does. */
export function joinCard(card: unknown): Fields {
  const pieces = fieldsOf(card);
  const fields = Object.entries(pieces).map(([name, value]) => [
    name,
    Object.hasOwn(LISTS, name) ? LISTS[name]?.join(value, pieces) : value,
  ]);
  return Object.fromEntries(fields.filter(([, value]) => value !== ''));
}

function joinTexts(labels: unknown): string {
  return Array.isArray(labels) ? joinLabels(labels.map(String)) : '';
}

const fieldsOf = (value: unknown): Fields => (isRecord(value) ? value : {});
