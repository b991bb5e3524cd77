/** What every return to the home costs with a diary of three years, and what the badges and a month's card read. */
import { readProgress } from '@/celebrations/badges/read-progress';
import { readMonthSummary } from '@/celebrations/stats/month-summary';
import { checkToday } from '@/celebrations/today/check-today';
import { listEntriesBetween } from '@/data/records/entries';
import { addDays } from '@/data/time/dates';

import { BIRTH, fullDiary, THREE_YEARS } from './support/diaries';
import { compare, printHeads } from './support/measure';

const NOW = addDays(BIRTH, THREE_YEARS);

const { db, baby } = await fullDiary('full.db', THREE_YEARS);
/**
 * A hundred days are more than three calendar months, which have 92 at most, so both diaries reach
 * past month 3.
 */
const short = await fullDiary('short.db', 100);
const readAll = () => listEntriesBetween(db, baby.id, BIRTH, NOW);
/**
 * Nothing has been seen yet, at every run alike, so no run gets shorter because of an earlier one.
 */
const seen = async () => ({ keys: [], newAchievements: [] });

printHeads('read all');
// The goal is a third of the time that reading the whole diary takes: if that needs 30 ms, the
// check may need 10.
await compare(
  'the home’s check',
  11,
  () => checkToday(db, baby, { now: NOW, lang: 'en', night: false, seen }),
  readAll,
  1 / 3,
);
await compare('the achievements', 11, () => readProgress(db, baby, NOW), readAll, 1 / 3);

printHeads('100 days');
await compare(
  'the figures of month 3',
  51,
  () => readMonthSummary(db, baby, 3, NOW),
  () => readMonthSummary(short.db, short.baby, 3, NOW),
);
