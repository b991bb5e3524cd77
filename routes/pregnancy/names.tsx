import { ComingScreen } from '@/shell/coming-screen';

export default function PregnancyNamesScreen() {
  return <ComingScreen title="pregnancy.names.title" />;
}
