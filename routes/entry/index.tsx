import { useSettings } from '@/shell/settings';
import { EntryPicker } from '@/tracking/entry/entry-picker';

export default function NewEntryScreen() {
  const { visibleActivities } = useSettings();
  return <EntryPicker kinds={visibleActivities} />;
}
