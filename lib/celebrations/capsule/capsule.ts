import { changeOrFail, readPreference } from '@/data/diary/preferences';
import { isRecord } from '@/data/records/stored-values';

/** The month-days that ask the parents a question, whose answer they read again on the first birthday. */
export const CAPSULE_MONTHS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11] as const;

export type CapsuleMonth = (typeof CAPSULE_MONTHS)[number];
export type CapsuleAnswers = Partial<Record<CapsuleMonth, string>>;

const nameOf = (babyId: string) => `capsule:${babyId}`;

export async function readCapsule(babyId: string): Promise<CapsuleAnswers> {
  const stored = await readPreference<unknown>(nameOf(babyId), null);
  if (!isRecord(stored)) return {};
  return Object.fromEntries(Object.entries(stored).filter(([, answer]) => typeof answer === 'string'));
}

/** Fails rather than lose another month's answer, or pretend to have kept this one. */
export function saveCapsule(babyId: string, month: CapsuleMonth, text: string): Promise<void> {
  return changeOrFail(nameOf(babyId), (answers = {}) => {
    if (!isRecord(answers)) throw new Error('The capsule is unreadable');
    return { ...answers, [month]: text.trim() };
  });
}
