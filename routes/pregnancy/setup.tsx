/*
 * Starts a new pregnancy or edits the expected one, depending on the route.
 */
import { useLocalSearchParams } from 'expo-router';

import { WithPregnancy } from '@/pregnancy/record/with-pregnancy';
import { EditPregnancyPage } from '@/pregnancy/setup/edit-pregnancy-page';
import { NewPregnancyWizard } from '@/pregnancy/setup/new-pregnancy-wizard';

export default function PregnancySetupScreen() {
  const params = useLocalSearchParams<{ new?: string; from?: string }>();
  // Comes before WithPregnancy, since a new pregnancy has no record to wait for. Any non-empty
  // value of new counts.
  if (params.new) return <NewPregnancyWizard fromOnboarding={params.from === 'onboarding'} />;
  return <WithPregnancy stage="expected">{(baby) => <EditPregnancyPage baby={baby} />}</WithPregnancy>;
}
