/*
 * Gives the shape in which the answers about a born baby are kept, and tests whether a value read
 * back from storage still has it, field by field, so that a damaged draft is refused whole.
 */
import type { Sex } from '@/data/records/baby';
import { isRecord } from '@/data/records/stored-values';

import { FEED_ANSWERS, type FeedAnswer, type Goal, WELCOME_GOALS } from './welcome-rules';
import { type BabyQuestion, isBabyQuestion } from './welcome-steps';

/** The answers about a born baby. Nothing of a pregnancy is stored before the user has agreed to it. */
export interface WelcomeDraft {
  step: BabyQuestion;
  both: boolean;
  goals: readonly Goal[];
  feed: FeedAnswer | null;
  family: boolean | null;
  name: string;
  /** An ISO time. */
  birth: string;
  sex: Sex | 'none';
  preterm: boolean;
  weeks: number;
}

type Check = (value: unknown) => boolean;

const oneOf =
  (allowed: readonly unknown[]): Check =>
  (value) =>
    allowed.includes(value);

const CHECKS: Record<keyof WelcomeDraft, Check> = {
  step: isBabyQuestion,
  both: oneOf([true, false]),
  goals: (goals) => Array.isArray(goals) && goals.every(oneOf(WELCOME_GOALS)),
  feed: oneOf([...FEED_ANSWERS, null]),
  family: oneOf([true, false, null]),
  name: (name) => typeof name === 'string',
  // A time must come back from Date exactly as written: 'soon' becomes an invalid date whose
  // toJSON is null, and '2026-08-03' returns with hours added, so neither passes.
  birth: (birth) => typeof birth === 'string' && new Date(birth).toJSON() === birth,
  sex: oneOf(['boy', 'girl', 'none']),
  preterm: oneOf([true, false]),
  weeks: Number.isFinite,
};

export function isWelcomeDraft(stored: unknown): stored is WelcomeDraft {
  // A missing field reads as undefined, which no check accepts.
  return isRecord(stored) && Object.entries(CHECKS).every(([field, check]) => check(stored[field]));
}
