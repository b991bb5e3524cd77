import { ComingScreen } from '@/shell/coming-screen';

export default function MenuScreen() {
  return <ComingScreen title="food.menu.pick" />;
}
