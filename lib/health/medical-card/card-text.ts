/*
 * Writes the medical card as plain text: a title with name and age, an empty line, then one line
 * per field in the order of `CARD_FIELDS`.
 */
import type { Baby, MedicalRecord } from '@/data/records/baby';
import { formatAge } from '@/data/time/format-time';
import type { Translate } from '@/i18n/i18n';

import { CARD_FIELDS } from './card-fields';

/** The card as a message, for whoever looks after the baby. */
export function cardText({ name, birthDate }: Baby, card: MedicalRecord, t: Translate, now: Date): string {
  const lines = CARD_FIELDS.flatMap((field) => {
    // Fields that are missing or hold nothing but spaces get no line.
    const value = card[field]?.trim();
    return value ? `${t(`medical.fields.${field}`)}: ${value}` : [];
  });
  return [t('medical.shareTitle', { name, age: formatAge(birthDate, now) }), '', ...lines].join('\n');
}
