import { ClosePregnancyPage } from '@/pregnancy/closing/close-pregnancy-page';
import { WithPregnancy } from '@/pregnancy/record/with-pregnancy';

export default function ClosePregnancyScreen() {
  return (
    <WithPregnancy stage="expected">
      {(baby, leave) => <ClosePregnancyPage babyId={baby.id} leave={leave} />}
    </WithPregnancy>
  );
}
