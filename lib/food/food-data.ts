import type { Entry } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import type { Allergen } from '@/settings/allergen-order';

import { babyAgeMonths } from './baby-age';
import type { FoodItem } from './food-items';
import { type AllergenState, allergenStates, computeStats, wasTried, withPriorTries } from './food-stats';
import { type Eater, type FoodStatus, foodStatus } from './food-status';
import { harmOf } from './harm';
import { type NextAllergen, nextAllergen } from './next-allergen';

/** All that the food screens know of one baby. */
export interface FoodData extends Eater {
  /**
   * Whether the family's foods and the baby's meals are read. Until then the rest is that of a baby who never ate and
   * never had a reaction: nothing may be judged or saved by it.
   */
  ready: boolean;
  baby: Baby;
  familyId: string | null;
  items: readonly FoodItem[];
  byId: ReadonlyMap<string, FoodItem>;
  allergens: readonly AllergenState[];
  statusOf(item: FoodItem): FoodStatus;
  triedCount: number;
  next: NextAllergen | null;
}

interface FoodFacts {
  ready: boolean;
  baby: Baby;
  items: readonly FoodItem[];
  /** Own foods that were deleted. */
  deleted?: readonly FoodItem[];
  /** Oldest first. */
  meals: readonly Entry[];
  now: Date;
  allergenOrder?: readonly Allergen[];
}

export function foodDataOf({
  ready,
  baby,
  items,
  deleted = [],
  meals,
  now,
  allergenOrder,
}: FoodFacts): FoodData {
  const stats = withPriorTries(computeStats(meals), items, baby.id);
  // Deleting the food that caused a reaction must not make its allergen safe again.
  const culprits = deleted.filter(({ id }) => stats.get(id)?.reactions);
  const allergens = allergenStates([...items, ...culprits], stats);
  const eater = {
    age: babyAgeMonths(baby.birthDate, baby.gestationWeeks, now),
    stats,
    introduced: new Set(allergens.flatMap(({ introduced, allergen }) => (introduced ? allergen : []))),
    harm: harmOf(baby, [...items, ...culprits], stats, meals),
  };
  return {
    ...eater,
    ready,
    baby,
    familyId: baby.familyId,
    items,
    byId: new Map(items.map((item) => [item.id, item])),
    allergens,
    statusOf: (item) => foodStatus(item, eater),
    triedCount: items.filter(({ id }) => wasTried(stats.get(id))).length,
    next: ready ? nextAllergen(items, eater, allergens, now, allergenOrder) : null,
  };
}
