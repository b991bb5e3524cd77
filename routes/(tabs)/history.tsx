import { ComingTab } from '@/shell/coming-screen';

export default function HistoryScreen() {
  return <ComingTab title="tabs.history" />;
}
