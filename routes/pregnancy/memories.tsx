import { ComingScreen } from '@/shell/coming-screen';

export default function PregnancyMemoriesScreen() {
  return <ComingScreen title="pregnancy.memories.title" />;
}
