/*
 * Turns kinds of activity into the choices that the picker offers, each with an icon, a label key
 * and, as a rule, the route of its form. Feed is split in two, and health comes without a form,
 * because its own choices stand in a fixed list. Whoever handles a press tells the two cases apart
 * by whether there is a form.
 */
import type { Href } from 'expo-router';

import type { BabyActivityKind } from '@/data/entry/entry';
import type { TextKey } from '@/i18n/keys';
import type { IconName } from '@/ui/kit/icons';

/** Something to log. */
export interface EntryChoice {
  kind: BabyActivityKind;
  icon: IconName;
  label: TextKey;
  /** Its form; none for what has choices of its own. */
  form?: Href;
}

const MILK: EntryChoice = {
  kind: 'feed',
  icon: 'feed',
  label: 'feed.milkSection',
  form: '/entry/feed?section=milk',
};
const FOOD: EntryChoice = {
  kind: 'feed',
  icon: 'meal',
  label: 'feed.foodSection',
  form: '/entry/feed?section=food',
};

export function entryChoices(kinds: readonly BabyActivityKind[]): EntryChoice[] {
  return kinds.flatMap((kind) => {
    // flatMap flattens the pair, so ['feed', 'health'] gives three choices: milk, food and health.
    if (kind === 'feed') return [MILK, FOOD];
    const form: Href | undefined = kind === 'health' ? undefined : `/entry/${kind}`;
    return { kind, icon: kind, label: `activity.${kind}`, form };
  });
}

/**
 * The list is built while the module loads. It can call health above its declaration because
 * function declarations are hoisted.
 */
export const HEALTH_CHOICES: readonly EntryChoice[] = [
  health('health', 'health.specialties.pediatrician', 'specialty=pediatrician'),
  health('heart', 'health.specialties.nurse', 'specialty=nurse'),
  health('syringe', 'health.vaccine', 'type=vaccine'),
  health('pill', 'health.medicine', 'type=medicine'),
  health('fever', 'health.symptoms', 'type=symptoms'),
  health('pulse', 'health.specialties.emergency', 'specialty=emergency'),
  health('tooth', 'health.specialties.dentist', 'specialty=dentist'),
  health('more', 'health.otherSpecialty', 'specialty=other'),
];

function health(icon: IconName, label: TextKey, parameter: string): EntryChoice {
  return { kind: 'health', icon, label, form: `/entry/health?${parameter}` };
}
