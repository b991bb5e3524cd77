/*
 * Shows an entry's photos full screen, starting from the index in the route, and lets the viewer
 * open the monthly picker. The picker's sheet stands outside LightTheme, so it keeps the app's own
 * theme.
 */
import { useLocalSearchParams } from 'expo-router';

import { celebrationForMonth } from '@/celebrations/past-celebrations';
import { useMonthlyPicker } from '@/photos/monthly/use-monthly-picker';
import { useEntryPhotos } from '@/photos/viewer/use-entry-photos';
import { Viewer } from '@/photos/viewer/viewer';
import { SystemBars } from '@/platform/screen/system-bars';
import { useScreenFocused } from '@/ui/frame/use-screen-focused';
import { LightTheme } from '@/ui/theme/theme-context';

export default function PhotosViewerScreen() {
  const { entry, index } = useLocalSearchParams<{ entry?: string; index?: string }>();
  const found = useEntryPhotos(entry);
  // The light bar icons are set only while this screen is in front, so they don't carry over to
  // one opened above it.
  const focused = useScreenFocused();
  const picker = useMonthlyPicker();
  if (!found) return null;

  // The viewer lies on the inverse colour, and that of the night would light up the room.
  return (
    <>
      <LightTheme>
        {focused && <SystemBars style="light" />}
        <Viewer {...found} index={index} celebrationOf={celebrationForMonth} onAdd={picker.open} />
      </LightTheme>
      {picker.sheet}
    </>
  );
}
