import { ComingScreen } from '@/shell/coming-screen';

export default function PregnancyRiskScreen() {
  return <ComingScreen title="pregnancy.risk.title" />;
}
