import { useLocalSearchParams } from 'expo-router';

import { DeletePregnancyPage } from '@/pregnancy/closing/delete-pregnancy-page';
import { WithPregnancy } from '@/pregnancy/record/with-pregnancy';

/** With `id` a closed pregnancy, without it the one that is expected. */
export default function DeletePregnancyScreen() {
  const { id } = useLocalSearchParams<{ id?: string }>();
  const stage = id ? 'closed' : 'expected';
  return (
    <WithPregnancy stage={stage}>
      {(baby) => <DeletePregnancyPage babyId={baby.id} stage={stage} />}
    </WithPregnancy>
  );
}
