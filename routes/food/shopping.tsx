import { ComingScreen } from '@/shell/coming-screen';

export default function ShoppingScreen() {
  return <ComingScreen title="plan.shoppingTitle" />;
}
