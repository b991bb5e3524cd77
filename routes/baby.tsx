/*
 * Opens the form without a baby if the address has `new`, and otherwise with the current profile.
 */
import { useLocalSearchParams } from 'expo-router';

import { useAnyBaby } from '@/data/diary/data-context';
import { EditBabyForm } from '@/health/profile/edit-baby-form';

export default function EditBabyScreen() {
  const params = useLocalSearchParams<{ new?: string }>();
  const baby = useAnyBaby();
  return <EditBabyForm baby={params.new ? null : baby} />;
}
