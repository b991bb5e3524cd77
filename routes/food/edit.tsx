import { ComingScreen } from '@/shell/coming-screen';

export default function EditFoodScreen() {
  return <ComingScreen title="food.edit.titleNew" />;
}
