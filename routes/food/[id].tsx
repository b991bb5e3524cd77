import { ComingScreen } from '@/shell/coming-screen';

export default function FoodDetailScreen() {
  return <ComingScreen title="food.title" />;
}
