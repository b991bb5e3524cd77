import { ComingScreen } from '@/shell/coming-screen';

export default function ContractionsScreen() {
  return <ComingScreen title="pregnancy.contractions.title" />;
}
