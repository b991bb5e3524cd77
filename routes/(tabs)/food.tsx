import { ComingTab } from '@/shell/coming-screen';

export default function FoodScreen() {
  return <ComingTab title="food.title" />;
}
