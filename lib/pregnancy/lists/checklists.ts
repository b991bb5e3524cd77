/*
 * Defines three checklists as sections of item keys, without words. The keys pick the translations
 * and are also what the record keeps as ticks, so renaming one loses the ticks already set. `as
 * const` keeps each key a literal type, from which the types further down are derived.
 */
import type { IconName } from '@/ui/kit/icons';

/**
 * Here 'papers' is a section, not the list of that name in CHECKLISTS.
 */
export const HOSPITAL_BAG = [
  { section: 'papers', icon: 'report', items: ['healthCard', 'pregnancyRecord', 'birthPlan', 'id'] },
  {
    section: 'mother',
    icon: 'shirt',
    items: [
      'nightgown',
      'robe',
      'slippers',
      'nursingBras',
      'maternityPads',
      'disposableKnickers',
      'toiletries',
      'charger',
      'snacks',
      'clothesHome',
    ],
  },
  {
    section: 'baby',
    icon: 'baby',
    items: ['bodies', 'onesies', 'hat', 'socks', 'blanket', 'nappies', 'clothesBabyHome', 'carSeat'],
  },
  { section: 'partner', icon: 'partner', items: ['partnerClothes', 'partnerSnacks', 'coins'] },
] as const;

/**
 * The sections become the page's steps and the items its tiles, in the order they stand here.
 */
export const SHOPPING = [
  { section: 'sleep', icon: 'sleep', items: ['cot', 'mattress', 'fittedSheets', 'sleepingBag', 'monitor'] },
  { section: 'travel', icon: 'car', items: ['carSeatShop', 'pram', 'carrier'] },
  {
    section: 'feeding',
    icon: 'feed',
    items: ['bottles', 'breastPads', 'nursingPillow', 'bibs', 'sterilizer', 'pump'],
  },
  {
    section: 'changing',
    icon: 'diaper',
    items: [
      'nappiesShop',
      'wipes',
      'nappyCream',
      'changingMat',
      'bath',
      'towels',
      'thermometer',
      'nailScissors',
    ],
  },
  {
    section: 'clothes',
    icon: 'shirt',
    items: ['bodiesShop', 'sleepsuits', 'cardigans', 'hats', 'socksShop'],
  },
] as const;

/**
 * 'healthCard' is in the hospital bag too, without a clash, since ticks are kept per list. A new
 * item also needs an icon in PAPERWORK_ICONS, or that Record doesn't compile.
 */
export const PAPERWORK = [
  {
    section: 'during',
    icon: 'briefcase',
    items: ['tellWork', 'prenatalTime', 'riskLeave', 'hospital', 'cordBlood'],
  },
  { section: 'birth', icon: 'born', items: ['civilRegistry', 'birthLeave', 'healthCard', 'padron'] },
  {
    section: 'later',
    icon: 'dueDate',
    items: ['taxCredit', 'nursingLeave', 'regionalAid', 'dni', 'insurance'],
  },
] as const;

/** By the names under which the record keeps their ticks. */
const CHECKLISTS = { bag: HOSPITAL_BAG, shop: SHOPPING, papers: PAPERWORK };

export type ChecklistKey = keyof typeof CHECKLISTS;

/**
 * The items of all sections in one row, without the sections: for 'papers' that is 5 + 4 + 5 = 14
 * keys, from 'tellWork' to 'insurance'.
 */
export function checklistItems(list: ChecklistKey): string[] {
  return CHECKLISTS[list].flatMap(({ items }) => items);
}

/** Only the paperwork's items have an icon each. */
export const PAPERWORK_ICONS: Record<(typeof PAPERWORK)[number]['items'][number], IconName> = {
  tellWork: 'briefcase',
  prenatalTime: 'history',
  riskLeave: 'warning',
  hospital: 'health',
  cordBlood: 'bleeding',
  civilRegistry: 'report',
  birthLeave: 'born',
  healthCard: 'baby',
  padron: 'home',
  taxCredit: 'trends',
  nursingLeave: 'feed',
  regionalAid: 'people',
  dni: 'photo',
  insurance: 'shield',
};
