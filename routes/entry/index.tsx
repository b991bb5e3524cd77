/*
 * Offers the kinds of entry that the settings leave visible to pick from.
 */
import { useSettings } from '@/settings/settings';
import { EntryPicker } from '@/tracking/picker/entry-picker';

export default function NewEntryScreen() {
  const { visibleActivities } = useSettings();
  return <EntryPicker kinds={visibleActivities} />;
}
