import { ComingTab } from '@/shell/coming-tab';

export default function FoodScreen() {
  return <ComingTab title="food.title" />;
}
