import { ComingScreen } from '@/shell/coming-screen';

export default function AllergensScreen() {
  return <ComingScreen title="food.allergensTitle" />;
}
