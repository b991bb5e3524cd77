import { ComingTab } from '@/shell/coming-tab';

export default function ChildTab() {
  return <ComingTab title="baby.tab" />;
}
