/*
 * Lists the features that can be suggested, as fixed data that nothing changes at run time.
 * `groupsForAge` picks groups by the limits they carry, `suggestionOrder` then takes one step of
 * each in turn, so the order of the groups and of the steps inside them both decide what comes
 * first. A step counts as found once one of its `seen` keys is among the visited screens. The
 * group's id also selects its heading and, through `GROUP_KIND`, its colours.
 */
import type { Href } from 'expo-router';

import type { TextKey } from '@/i18n/keys';
import type { IconName } from '@/ui/kit/icons';
import type { PaletteName } from '@/ui/theme/theme';

/** What has texts of its own. */
type StepId<Key = TextKey> = Key extends `discover.steps.${infer Id}.title` ? Id : never;
/**
 * The condition is applied to each member of the key union, and `never` drops those that don't
 * match: `discover.groups.calm` leaves `calm`. `GROUP_KIND` is a record over the result, so a new
 * group text also requires a colour there.
 */
type GroupId<Key = TextKey> = Key extends `discover.groups.${infer Id}` ? Id : never;

/** A feature to discover. Its id is stored, and the name of its texts. */
export interface DiscoverStep {
  /**
   * Remembered on the device in `done` and `current`. With another id, a step that was dismissed
   * would count as a new one and be suggested again.
   */
  id: StepId;
  icon: IconName;
  /**
   * Not compared with `seen`: `/food` counts as found through `food/tried`. It may be an object
   * where the screen needs parameters, as for `bag`.
   */
  href: Href;
  /** The screens whose visit shows that it was found. */
  seen: readonly string[];
}

/**
 * A missing limit counts as 0. As soon as weeks of pregnancy are known, even 0, only groups with
 * `pregnancy` fit and the age is ignored; without them, only the other groups fit, and only if the
 * age is known.
 */
export interface DiscoverGroup {
  id: GroupId;
  /** For who still expects the baby; otherwise for who has one. */
  pregnancy?: boolean;
  /** The baby's age from which it fits. */
  minMonths?: number;
  /** The completed weeks of pregnancy from which it fits. */
  minWeeks?: number;
  /**
   * The position is the round in which a step is suggested. `album`, the only fourth step,
   * therefore comes after all the others that fit a baby, and shorter groups simply drop out of
   * the later rounds.
   */
  steps: readonly DiscoverStep[];
}

/** Whose colours a group has. */
export const GROUP_KIND: Record<GroupId, PaletteName> = {
  calm: 'sleep',
  baby: 'growth',
  food: 'feed',
  share: 'firsts',
  pregnancyCare: 'health',
  arrival: 'pump',
  finalStretch: 'routine',
};

/** In the order in which things are suggested. */
export const DISCOVER_GROUPS: readonly DiscoverGroup[] = [
  {
    id: 'calm',
    steps: [
      { id: 'sounds', icon: 'music', href: '/sounds', seen: ['sounds'] },
      { id: 'reminders', icon: 'bell', href: '/reminders', seen: ['reminders'] },
      { id: 'tips', icon: 'sparkles', href: '/tips', seen: ['tips'] },
    ],
  },
  {
    id: 'baby',
    steps: [
      { id: 'growth', icon: 'growth', href: '/growth', seen: ['growth'] },
      { id: 'milestones', icon: 'milestone', href: '/milestones', seen: ['milestones', 'firsts'] },
      { id: 'celebrations', icon: 'star', href: '/celebrations', seen: ['celebrations', 'celebrate'] },
      { id: 'album', icon: 'gallery', href: '/album', seen: ['album', 'monthly'] },
    ],
  },
  {
    id: 'food',
    minMonths: 4,
    steps: [
      { id: 'foods', icon: 'apple', href: '/food', seen: ['food/tried'] },
      { id: 'allergens', icon: 'warning', href: '/food/allergens', seen: ['food/allergens'] },
      {
        id: 'mealPlan',
        icon: 'meal',
        href: '/food/plan',
        seen: ['food/plan', 'food/plan-edit', 'food/menu'],
      },
    ],
  },
  {
    id: 'share',
    steps: [
      { id: 'family', icon: 'people', href: '/family', seen: ['family'] },
      { id: 'dayCard', icon: 'share', href: '/day-card', seen: ['day-card'] },
      { id: 'report', icon: 'report', href: '/report', seen: ['report'] },
    ],
  },
  {
    id: 'pregnancyCare',
    pregnancy: true,
    steps: [
      { id: 'checkups', icon: 'health', href: '/pregnancy/checkups', seen: ['pregnancy/checkups'] },
      { id: 'pregnancyWeight', icon: 'weight', href: '/pregnancy/weight', seen: ['pregnancy/weight'] },
      { id: 'symptoms', icon: 'pulse', href: '/pregnancy/symptoms', seen: ['pregnancy/symptoms'] },
    ],
  },
  {
    id: 'arrival',
    pregnancy: true,
    minWeeks: 20,
    steps: [
      {
        id: 'bag',
        icon: 'hospitalBag',
        href: { pathname: '/pregnancy/list', params: { list: 'bag' } },
        seen: ['pregnancy/list'],
      },
      { id: 'birthPlan', icon: 'checklist', href: '/pregnancy/birth-plan', seen: ['pregnancy/birth-plan'] },
      { id: 'names', icon: 'phrase', href: '/pregnancy/names', seen: ['pregnancy/names'] },
    ],
  },
  {
    id: 'finalStretch',
    pregnancy: true,
    minWeeks: 28,
    steps: [
      { id: 'movements', icon: 'heart', href: '/pregnancy/movements', seen: ['pregnancy/movements'] },
      {
        id: 'contractions',
        icon: 'contraction',
        href: '/pregnancy/contractions',
        seen: ['pregnancy/contractions'],
      },
      { id: 'partner', icon: 'partner', href: '/pregnancy/partner', seen: ['pregnancy/partner'] },
    ],
  },
];
