/*
 * Decides what the pregnancy home offers at each stage: the tools by completed weeks, the mood of
 * the mascot by days left and trimester. Both functions depend on their arguments alone. The order
 * of the tools is the order on the screen.
 */
import type { Href } from 'expo-router';

import type { GestationalAge } from '@/data/pregnancy/pregnancy-calendar';
import type { TextKey } from '@/i18n/keys';
import type { IconName } from '@/ui/kit/icons';
import type { MascotMood } from '@/ui/kit/mascot-face';

export interface StageTool {
  icon: IconName;
  title: TextKey;
  href: Href;
}

const CHECKUP: StageTool = {
  icon: 'checklist',
  title: 'pregnancy.home.nextCheckup',
  href: '/pregnancy/checkups',
};
const EARLY: StageTool[] = [
  { icon: 'weight', title: 'pregnancy.weight.title', href: '/pregnancy/weight' },
  { icon: 'pregnancy', title: 'pregnancy.symptoms.title', href: '/pregnancy/symptoms' },
  { icon: 'camera', title: 'pregnancy.belly.title', href: '/pregnancy/belly' },
];
const LATE: StageTool[] = [
  { icon: 'baby', title: 'pregnancy.movements.title', href: '/pregnancy/movements' },
  { icon: 'contraction', title: 'pregnancy.contractions.title', href: '/pregnancy/contractions' },
  { icon: 'hospitalBag', title: 'pregnancy.lists.bag.title', href: '/pregnancy/list?list=bag' },
];
const BIRTH: StageTool = { icon: 'born', title: 'pregnancy.born.title', href: '/pregnancy/born' };

const LATE_FROM_WEEK = 28;
const BIRTH_FROM_WEEK = 36;
/**
 * Matches the four colours in KINDS of StageRows; with a higher limit rows there would share a
 * colour.
 */
const SHOWN = 4;
const COZY_DAYS = 28;
const TRIMESTER_MOODS = { 1: 'excited', 2: 'proud', 3: 'happy' } as const;

/** The tools that fit so many completed weeks. */
export function stageTools(weeks: number, checkupUpcoming: boolean): StageTool[] {
  // The cut takes from the end, so what stands first matters most: at 36 weeks with a check-up
  // there are 1 + 3 + 1 = 5 tools, and the birth drops out.
  return [
    ...(checkupUpcoming ? [CHECKUP] : []),
    ...(weeks >= LATE_FROM_WEEK ? LATE : EARLY),
    ...(weeks >= BIRTH_FROM_WEEK ? [BIRTH] : []),
  ].slice(0, SHOWN);
}

/** By day; at night the mascot sleeps. */
export function stageMood({ daysLeft, trimester }: GestationalAge): MascotMood {
  // The days left go before the trimester: 28 give 'cozy', 29 the mood of the trimester.
  return daysLeft <= COZY_DAYS ? 'cozy' : TRIMESTER_MOODS[trimester];
}
