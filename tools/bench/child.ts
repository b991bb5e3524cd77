/**
 * What the child's screens read before they can draw, with a diary of three years. The baseline is a
 * diary that has the same health, growth and firsts entries and nothing else: sleeps and feeds must not slow them.
 */
import { importEntries, listEntriesOfKinds } from '@/data/records/entries';
import { listSinceBirth } from '@/health/since-birth';
import { readChildDiary } from '@/home/child/child-diary';

import { sampleDiary } from '../sample-diary';
import { BIRTH, type Diary, fullDiary, newDiary, THREE_YEARS } from './support/diaries';
import { compare, printHeads } from './support/measure';

const babyOf = ({ babyId }: Diary) => ({ id: babyId, birthDate: BIRTH });

const SCREENS: Record<string, (diary: Diary) => Promise<unknown>> = {
  'the child tab’s first tiles': ({ db, babyId }) => readChildDiary(db, babyId),
  'check-ups': ({ db, babyId }) => listEntriesOfKinds(db, babyId, ['health']),
  growth: (diary) => listSinceBirth(diary.db, babyOf(diary), 'growth'),
  teeth: (diary) => listSinceBirth(diary.db, babyOf(diary), 'firsts'),
};

const full = await fullDiary('full.db', THREE_YEARS);
const alone = await newDiary('alone.db');
const own = sampleDiary(BIRTH, THREE_YEARS).entries.filter(({ kind }) =>
  ['health', 'growth', 'firsts'].includes(kind),
);
await importEntries(alone.db, alone.babyId, own);

printHeads('alone');
for (const [screen, read] of Object.entries(SCREENS)) {
  await compare(
    screen,
    51,
    () => read(full),
    () => read(alone),
  );
}
