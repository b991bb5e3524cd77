/*
 * Wraps the screens of the `entry` folder in one shared `ScreenGroup`.
 */
import { ScreenGroup } from '@/shell/screen-group';

export default function EntryLayout() {
  return <ScreenGroup folder="entry" />;
}
