import { useLocalSearchParams } from 'expo-router';

import { useData } from '@/data/diary/data-context';
import { EditBabyForm } from '@/health/profile/edit-baby-form';
import { CloseMissing } from '@/ui/frame/close-missing';
import { useMissingAtOpen } from '@/ui/frame/use-missing-at-open';

export default function EditBabyScreen() {
  const params = useLocalSearchParams<{ new?: string }>();
  const { activeBaby, loading } = useData();
  const missing = useMissingAtOpen(!loading, !activeBaby);
  if (params.new) return <EditBabyForm key="new" baby={null} />;
  if (missing) return <CloseMissing />;
  return activeBaby && <EditBabyForm key={activeBaby.id} baby={activeBaby} />;
}
