import { ComingScreen } from '@/shell/coming-screen';

export default function PregnancySupplementsScreen() {
  return <ComingScreen title="pregnancy.supplements.title" />;
}
