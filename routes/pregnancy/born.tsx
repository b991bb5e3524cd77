import { ComingScreen } from '@/shell/coming-screen';

export default function BornScreen() {
  return <ComingScreen title="pregnancy.born.title" />;
}
