import { ComingScreen } from '@/shell/coming-screen';

export default function GrowthScreen() {
  return <ComingScreen title="growth.title" />;
}
