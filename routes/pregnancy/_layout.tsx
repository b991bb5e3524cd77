/*
 * Groups the screens of the pregnancy folder under one layout.
 */
import { ScreenGroup } from '@/shell/screen-group';

export default function PregnancyLayout() {
  return <ScreenGroup folder="pregnancy" />;
}
