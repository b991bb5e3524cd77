/*
 * Wraps the screens of the `food` folder in one shared `ScreenGroup`.
 */
import { ScreenGroup } from '@/shell/screen-group';

export default function FoodLayout() {
  return <ScreenGroup folder="food" />;
}
