/*
 * Shows the contractions page for the baby WithPregnancy yields, asking for no particular stage.
 */
import { ContractionsPage } from '@/pregnancy/contractions/contractions-page';
import { WithPregnancy } from '@/pregnancy/record/with-pregnancy';

export default function ContractionsScreen() {
  return <WithPregnancy>{(baby) => <ContractionsPage baby={baby} />}</WithPregnancy>;
}
