import type { ActivityKind } from '@/data/entry';
import type { IconName } from '@/ui/kit/icons';

export interface Achievement {
  /** Also the name of its texts. */
  id: string;
  icon: IconName;
  /** Whose colours the badge has. */
  kind: ActivityKind;
  /** The count that earns it. */
  goal: number;
}

/** What can be earned with a baby's diary, in display order. */
export const ACHIEVEMENTS = [
  { id: 'diaperNinja', icon: 'diaper', kind: 'diaper', goal: 100 },
  { id: 'diaperLegend', icon: 'diaper', kind: 'diaper', goal: 1000 },
  { id: 'milkBarista', icon: 'feed', kind: 'feed', goal: 500 },
  { id: 'bottleBoss', icon: 'feed', kind: 'pump', goal: 100 },
  { id: 'club3am', icon: 'sleep', kind: 'sleep', goal: 10 },
  { id: 'sleepyHead', icon: 'sleep', kind: 'sleep', goal: 1000 },
  { id: 'chef', icon: 'food', kind: 'routine', goal: 20 },
  { id: 'gourmet', icon: 'food', kind: 'routine', goal: 50 },
  { id: 'memories', icon: 'firsts', kind: 'firsts', goal: 10 },
  { id: 'bathTime', icon: 'heart', kind: 'health', goal: 50 },
  { id: 'firstTooth', icon: 'tooth', kind: 'diaper', goal: 1 },
  { id: 'fullSmile', icon: 'tooth', kind: 'diaper', goal: 20 },
  { id: 'firstSteps', icon: 'baby', kind: 'growth', goal: 1 },
  { id: 'growingUp', icon: 'growth', kind: 'growth', goal: 10 },
  { id: 'streak7', icon: 'flame', kind: 'pump', goal: 7 },
  { id: 'streak30', icon: 'flame', kind: 'pump', goal: 30 },
  { id: 'streak100', icon: 'trophy', kind: 'pump', goal: 100 },
] as const satisfies readonly Achievement[];

/** What can be earned before the birth. */
export const PREGNANCY_ACHIEVEMENTS = [
  { id: 'firstBelly', icon: 'camera', kind: 'pregnancy', goal: 1 },
  { id: 'bellyAlbum', icon: 'camera', kind: 'pregnancy', goal: 10 },
  { id: 'bellyMovie', icon: 'pregnancy', kind: 'firsts', goal: 25 },
  { id: 'checkupPro', icon: 'checklist', kind: 'health', goal: 5 },
  { id: 'birthPlanner', icon: 'story', kind: 'routine', goal: 1 },
  { id: 'nameMatch', icon: 'sparkles', kind: 'feed', goal: 1 },
  { id: 'bagReady', icon: 'hospitalBag', kind: 'diaper', goal: 20 },
  { id: 'activeMom', icon: 'exercise', kind: 'growth', goal: 20 },
  { id: 'diaryKeeper', icon: 'heart', kind: 'sleep', goal: 20 },
  { id: 'weighIn', icon: 'weight', kind: 'feed', goal: 10 },
] as const satisfies readonly Achievement[];
