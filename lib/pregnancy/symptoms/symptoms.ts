/*
 * Holds the symptoms and moods that can be chosen, and tells from the newest logs whether the mood
 * has stayed low.
 */
import { DAY } from '@/data/time/dates';

import type { PregnancyEntry } from '../entries/pregnancy-entries';

export const SYMPTOMS = [
  'nausea',
  'vomiting',
  'tiredness',
  'heartburn',
  'constipation',
  'backPain',
  'pelvicPain',
  'headache',
  'swelling',
  'cramps',
  'insomnia',
  'breastTenderness',
  'dizziness',
  'cravings',
  'bleedingGums',
  'braxtonHicks',
] as const;

export type Symptom = (typeof SYMPTOMS)[number];

/**
 * Every symptom stands in exactly one group. One added to SYMPTOMS alone couldn't be picked, as
 * the field goes through the groups.
 */
export const SYMPTOM_GROUPS = [
  { key: 'tummy', icon: 'tummy', symptoms: ['nausea', 'vomiting', 'heartburn', 'constipation', 'cravings'] },
  { key: 'pain', icon: 'pulse', symptoms: ['backPain', 'pelvicPain', 'headache', 'cramps', 'braxtonHicks'] },
  { key: 'body', icon: 'pregnancy', symptoms: ['swelling', 'breastTenderness', 'bleedingGums', 'dizziness'] },
  { key: 'rest', icon: 'sleep', symptoms: ['tiredness', 'insomnia'] },
] as const;

export const MOODS = [
  { mood: 1, icon: 'annoyed' },
  { mood: 2, icon: 'frown' },
  { mood: 3, icon: 'meh' },
  { mood: 4, icon: 'smile' },
  { mood: 5, icon: 'sparkles' },
] as const;

const LOW_IN_A_ROW = 3;
const LATELY = 7 * DAY;

function isLowMood(mood: number | undefined): boolean {
  return typeof mood === 'number' && mood <= 2;
}

/** Of the logs, newest first. */
export function staysLow(logs: readonly PregnancyEntry<'symptoms'>[], now: Date): boolean {
  const latest = logs.slice(0, LOW_IN_A_ROW);
  // One log from the last seven days is enough; the other two may be older.
  const isNews = latest.some(({ startedAt }) => now.getTime() - startedAt.getTime() < LATELY);
  // Moods of 2, 1 and 2 with the newest two days old give true. Fewer than three logs, a 3 among
  // them or a log without a mood gives false.
  return isNews && latest.length === LOW_IN_A_ROW && latest.every(({ data }) => isLowMood(data.mood));
}
