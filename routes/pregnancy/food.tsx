import { ComingScreen } from '@/shell/coming-screen';

export default function PregnancyFoodScreen() {
  return <ComingScreen title="pregnancy.food.title" />;
}
