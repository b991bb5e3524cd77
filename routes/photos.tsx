import { useLocalSearchParams } from 'expo-router';

import { celebrationForMonth } from '@/celebrations/past-celebrations';
import { useEntryPhotos } from '@/photos/viewer/use-entry-photos';
import { Viewer } from '@/photos/viewer/viewer';

export default function PhotosViewerScreen() {
  const { entry, index } = useLocalSearchParams<{ entry?: string; index?: string }>();
  const found = useEntryPhotos(entry);
  return found && <Viewer {...found} index={index} celebrationOf={celebrationForMonth} />;
}
