/*
 * Shows the foods page, without asking for a pregnancy first.
 */
import { FoodsPage } from '@/pregnancy/eating/foods-page';

export default function PregnancyFoodScreen() {
  return <FoodsPage />;
}
