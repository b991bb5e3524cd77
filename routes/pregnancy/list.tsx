import { ComingScreen } from '@/shell/coming-screen';

export default function PregnancyListScreen() {
  return <ComingScreen title="pregnancy.lists.bag.title" />;
}
