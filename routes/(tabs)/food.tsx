import { useData } from '@/data/diary/data-context';
import { FoodTab } from '@/food/tab/food-tab';

export default function FoodScreen() {
  const { activeBaby } = useData();
  return activeBaby && <FoodTab baby={activeBaby} />;
}
