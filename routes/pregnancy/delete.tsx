import { useLocalSearchParams } from 'expo-router';

import { useData } from '@/data/diary/data-context';
import { DeletePregnancyPage } from '@/pregnancy/closing/delete-pregnancy-page';
import { isAtStage } from '@/pregnancy/record/pregnancy-profile';
import { CloseMissing } from '@/ui/frame/close-missing';

/** With `id` a closed pregnancy, without it the one that is expected. */
export default function DeletePregnancyScreen() {
  const { id } = useLocalSearchParams<{ id?: string }>();
  const { activeBaby, archivedBabies, loading } = useData();
  if (loading) return null;
  const stage = id ? 'closed' : 'expected';
  const baby = id ? archivedBabies.find((closed) => closed.id === id) : activeBaby;
  return isAtStage(baby, stage) ? <DeletePregnancyPage babyId={baby.id} stage={stage} /> : <CloseMissing />;
}
