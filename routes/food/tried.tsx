import { ComingScreen } from '@/shell/coming-screen';

export default function TriedFoodsScreen() {
  return <ComingScreen title="food.tried.title" />;
}
