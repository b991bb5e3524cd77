/*
 * Gives a function that logs a single food as a whole meal with one press. It builds the data as
 * the meal form does, writes it through the diary's `write`, then shows a toast that can undo it.
 */
import { useBaby, useData } from '@/data/diary/data-context';
import { useSavedToast } from '@/editor/use-saved-toast';
import type { FoodItem } from '@/food/food-items';
import { foodName } from '@/food/food-labels';
import { useTranslation } from '@/i18n/i18n';
import { useSavePress } from '@/ui/frame/use-save-press';

import { logMeal, mealFor, solidsData } from './solids-data';

export type QuickTried = (item: FoodItem) => void;

/** Logs a meal of one food, now. None for who may only look. */
export function useQuickTried(): QuickTried | null {
  const { id: babyId } = useBaby();
  const { readOnly, write } = useData();
  const { t } = useTranslation();
  const showSaved = useSavedToast();
  const press = useSavePress();
  // Has to come after the hooks, which must run in the same order on each render.
  if (readOnly) return null;

  return (item) =>
    press(async () => {
      // Taken once, so that the meal and the entry's time come from the same moment.
      const now = new Date();
      const saved = await write((db) => logMeal(db, babyId, now, solidsData(mealFor(now), [item])));
      showSaved(saved, t('food.quick.saved', { name: foodName(item, t) }), () => write(saved.undo));
    });
}
