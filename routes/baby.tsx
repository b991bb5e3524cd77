import { useLocalSearchParams } from 'expo-router';

import { useData } from '@/data/diary/data-context';
import { EditBabyForm } from '@/health/profile/edit-baby-form';

export default function EditBabyScreen() {
  const params = useLocalSearchParams<{ new?: string }>();
  const { activeBaby } = useData();
  if (params.new) return <EditBabyForm baby={null} />;
  return activeBaby && <EditBabyForm baby={activeBaby} />;
}
