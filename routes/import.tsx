import { ComingScreen } from '@/shell/coming-screen';

export default function ImportScreen() {
  return <ComingScreen title="import.title" />;
}
