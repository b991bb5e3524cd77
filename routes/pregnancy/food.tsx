import { FoodsPage } from '@/pregnancy/eating/foods-page';
import { ForAnybody } from '@/pregnancy/record/with-pregnancy';

export default function PregnancyFoodScreen() {
  return <ForAnybody>{() => <FoodsPage />}</ForAnybody>;
}
