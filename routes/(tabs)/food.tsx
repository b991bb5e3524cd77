/*
 * Hands the current baby to the food tab.
 */
import { useBaby } from '@/data/diary/data-context';
import { FoodTab } from '@/food/tab/food-tab';

export default function FoodScreen() {
  return <FoodTab baby={useBaby()} />;
}
