/*
 * Holds the table of birth plan questions and the rules for changing, counting and cutting what is
 * entered. The order of the table is the order of both the pages and the shared document. Its keys
 * serve as keys of the stored choices and as parts of the translation paths, so the three have to
 * agree. Nothing here writes to the database: callers store what these functions return.
 */
import type { PregnancyRecord } from '@/data/records/baby';
import { toggleItem } from '@/data/values/with-item';
import type { IconName } from '@/ui/kit/icons';

type BirthPlan = NonNullable<PregnancyRecord['birthPlan']>;
type Choices = BirthPlan['choices'];

export interface BirthPlanQuestion {
  key: string;
  multi?: boolean;
  options: readonly string[];
}

/**
 * `as const` keeps the literal keys in the type, while `satisfies` still checks each entry and its
 * icon name. Renaming a key would leave answers already stored under the old one unread.
 */
export const BIRTH_PLAN = [
  {
    key: 'arrival',
    icon: 'hospitalBag',
    questions: [
      { key: 'companion', options: ['partner', 'family', 'friend', 'none'] },
      { key: 'environment', multi: true, options: ['dimLight', 'quiet', 'music', 'ownClothes', 'fewPeople'] },
    ],
  },
  {
    key: 'labour',
    icon: 'contraction',
    questions: [
      { key: 'movement', options: ['free', 'askMe'] },
      { key: 'drink', options: ['yes', 'teamDecides'] },
      { key: 'monitoring', options: ['intermittent', 'teamDecides'] },
      { key: 'interventions', options: ['askFirst', 'teamDecides'] },
    ],
  },
  {
    key: 'pain',
    icon: 'pulse',
    questions: [
      { key: 'relief', options: ['epidural', 'tryWithout', 'decideThen'] },
      { key: 'methods', multi: true, options: ['shower', 'ball', 'massage', 'breathing', 'heat', 'gas'] },
    ],
  },
  {
    key: 'birth',
    icon: 'born',
    questions: [
      { key: 'position', options: ['choose', 'teamDecides'] },
      { key: 'mirror', options: ['yes', 'no'] },
      { key: 'cord', options: ['delayed', 'teamDecides'] },
      { key: 'cutCord', options: ['companion', 'me', 'staff'] },
      { key: 'placenta', options: ['natural', 'teamDecides'] },
    ],
  },
  {
    key: 'baby',
    icon: 'baby',
    questions: [
      { key: 'skinToSkin', options: ['yes', 'ifPossible', 'no'] },
      { key: 'feeding', options: ['breast', 'formula', 'undecided'] },
      { key: 'checks', options: ['withMe', 'teamDecides'] },
      { key: 'pacifier', options: ['no', 'yes'] },
    ],
  },
  {
    key: 'caesarean',
    icon: 'health',
    questions: [
      { key: 'csection', multi: true, options: ['companion', 'skinToSkin', 'explain', 'seeBirth'] },
    ],
  },
] as const satisfies readonly { key: string; icon: IconName; questions: readonly BirthPlanQuestion[] }[];

/** In UTF-16 code units. */
const BIRTH_PLAN_NOTES_MAX = 400;

/** What is seen as one sign: a flag, or a character with whatever shapes it or joins it to the next. */
const SIGN =
  /[\u{1F1E6}-\u{1F1FF}]{2}|[^](?:\uFE0F|\u20E3|[\u{1F3FB}-\u{1F3FF}]|[\u{E0020}-\u{E007F}]|\u200D[^])*/gu;

/**
 * For a single answer, another option replaces the chosen one, and pressing the chosen one again
 * takes it away. From `['a']`, pressing `b` gives `['b']`, or `['a', 'b']` with `multi`.
 */
export function toggleChoice(choices: Choices, key: string, option: string, multi = false): Choices {
  const { [key]: chosen = [], ...others } = choices;
  const next = multi || chosen.includes(option) ? toggleItem(chosen, option) : [option];
  // A question left without answers loses its key instead of keeping an empty list.
  return next.length > 0 ? { ...others, [key]: next } : others;
}

export function answeredCount(choices: Choices = {}): number {
  // An empty list, should one be stored, doesn't count as an answer.
  return Object.values(choices).filter(({ length }) => length > 0).length;
}

/** Never through an emoji: half of one is no valid text, and the server refuses it. */
export function cutNotes(text: string): string {
  // Text within the limit is returned as it is, so it is split into signs only when something has
  // to go.
  if (text.length <= BIRTH_PLAN_NOTES_MAX) return text;
  let kept = '';
  // Adds whole signs until the next would pass the limit, and stops there instead of looking for a
  // shorter one. After 399 letters an emoji of 2 units would make 401, so 399 units are kept.
  for (const sign of text.match(SIGN) ?? []) {
    if (kept.length + sign.length > BIRTH_PLAN_NOTES_MAX) break;
    kept += sign;
  }
  return kept;
}
