import { ComingScreen } from '@/shell/coming-screen';

export default function TeethScreen() {
  return <ComingScreen title="teeth.title" />;
}
