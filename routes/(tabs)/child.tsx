import { ComingTab } from '@/shell/coming-screen';

export default function ChildTab() {
  return <ComingTab title="baby.tab" />;
}
