/*
 * Holds the tables of what can be earned, one for a baby's diary and one for a pregnancy, and
 * works out which rows the given figures have reached. Each row pairs a goal with a `progress`
 * function that `whole` makes from a figure's name, so another achievement on a known figure takes
 * just a row here, besides its texts. `as const` keeps ids and kinds as literal types, and
 * `satisfies` still checks each row against the stats it counts from.
 */
import type { BabyStats } from '@/celebrations/stats/baby-stats';
import type { IconName } from '@/ui/kit/icons';
import type { PaletteName } from '@/ui/theme/theme';

import type { PregnancyStats } from './stats/pregnancy-stats';

export interface Achievement {
  /** Also the name of its texts. */
  id: string;
  icon: IconName;
  /** Whose colours the badge has. */
  kind: PaletteName;
  /** The count that earns it. */
  goal: number;
}

/**
 * `progress` is taken out of its row before it is called, so it can't rely on `this`.
 */
interface Counted<Stats> extends Achievement {
  /** The count so far. */
  progress(stats: Stats): number;
}

/** Hours count once they are full, and a yes as one. */
function whole<Figure extends string>(figure: Figure) {
  // With 999.8 hours of sleep this gives 999, and `sleepyHead` with its goal of 1000 stays locked;
  // `true` gives 1, which meets a goal of 1. The function asks only for an object that has the
  // named figure, so the same helper serves both tables.
  return (stats: Record<Figure, number | boolean>) => Math.floor(Number(stats[figure]));
}

/**
 * Keeps the order of the table. A goal counts as reached when it is met exactly, and each row is
 * judged by itself: 100 diapers give `diaperNinja` alone, 1000 give `diaperLegend` as well.
 */
function reached<Stats>(table: readonly Counted<Stats>[], stats: Stats): string[] {
  return table.filter(({ goal, progress }) => progress(stats) >= goal).map(({ id }) => id);
}

/** What can be earned with a baby's diary, in display order. */
export const ACHIEVEMENTS = [
  { id: 'diaperNinja', icon: 'diaper', kind: 'diaper', goal: 100, progress: whole('diapers') },
  { id: 'diaperLegend', icon: 'diaper', kind: 'diaper', goal: 1000, progress: whole('diapers') },
  { id: 'milkBarista', icon: 'feed', kind: 'feed', goal: 500, progress: whole('feeds') },
  { id: 'bottleBoss', icon: 'feed', kind: 'pump', goal: 100, progress: whole('bottles') },
  { id: 'club3am', icon: 'sleep', kind: 'sleep', goal: 10, progress: whole('lateWakings') },
  { id: 'sleepyHead', icon: 'sleep', kind: 'sleep', goal: 1000, progress: whole('sleepHours') },
  { id: 'chef', icon: 'food', kind: 'routine', goal: 20, progress: whole('foods') },
  { id: 'gourmet', icon: 'food', kind: 'routine', goal: 50, progress: whole('foods') },
  { id: 'memories', icon: 'firsts', kind: 'firsts', goal: 10, progress: whole('firsts') },
  { id: 'bathTime', icon: 'heart', kind: 'health', goal: 50, progress: whole('baths') },
  { id: 'firstTooth', icon: 'tooth', kind: 'diaper', goal: 1, progress: whole('teeth') },
  { id: 'fullSmile', icon: 'tooth', kind: 'diaper', goal: 20, progress: whole('teeth') },
  { id: 'firstSteps', icon: 'baby', kind: 'growth', goal: 1, progress: whole('steps') },
  { id: 'growingUp', icon: 'growth', kind: 'growth', goal: 10, progress: whole('growth') },
  { id: 'streak7', icon: 'flame', kind: 'pump', goal: 7, progress: whole('streak') },
  { id: 'streak30', icon: 'flame', kind: 'pump', goal: 30, progress: whole('streak') },
  { id: 'streak100', icon: 'trophy', kind: 'pump', goal: 100, progress: whole('streak') },
] as const satisfies readonly Counted<BabyStats>[];

/** The ids of what a baby has earned, in display order. */
export function unlocked(stats: BabyStats): string[] {
  return reached<BabyStats>(ACHIEVEMENTS, stats);
}

/** What can be earned before the birth. */
export const PREGNANCY_ACHIEVEMENTS = [
  { id: 'firstBelly', icon: 'camera', kind: 'pregnancy', goal: 1, progress: whole('bellyPhotos') },
  { id: 'bellyAlbum', icon: 'camera', kind: 'pregnancy', goal: 10, progress: whole('bellyPhotos') },
  { id: 'bellyMovie', icon: 'pregnancy', kind: 'firsts', goal: 25, progress: whole('bellyPhotos') },
  { id: 'checkupPro', icon: 'checklist', kind: 'health', goal: 5, progress: whole('checkups') },
  { id: 'birthPlanner', icon: 'story', kind: 'routine', goal: 1, progress: whole('birthPlan') },
  { id: 'nameMatch', icon: 'sparkles', kind: 'feed', goal: 1, progress: whole('nameMatches') },
  { id: 'bagReady', icon: 'hospitalBag', kind: 'diaper', goal: 20, progress: whole('ticked') },
  { id: 'activeMom', icon: 'exercise', kind: 'growth', goal: 20, progress: whole('exercise') },
  { id: 'diaryKeeper', icon: 'heart', kind: 'sleep', goal: 20, progress: whole('diary') },
  { id: 'weighIn', icon: 'weight', kind: 'feed', goal: 10, progress: whole('weights') },
] as const satisfies readonly Counted<PregnancyStats>[];

/**
 * The ids of what a pregnancy has earned, in the order of its table. Ten belly photos give
 * `firstBelly` and `bellyAlbum`, but not yet `bellyMovie`, which takes 25.
 */
export function pregnancyUnlocked(stats: PregnancyStats): string[] {
  return reached<PregnancyStats>(PREGNANCY_ACHIEVEMENTS, stats);
}
