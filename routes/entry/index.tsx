import { ComingScreen } from '@/shell/coming-screen';

export default function NewEntryScreen() {
  return <ComingScreen title="quickLog.add" />;
}
