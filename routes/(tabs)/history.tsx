import { ComingTab } from '@/shell/coming-tab';

export default function HistoryScreen() {
  return <ComingTab title="tabs.history" />;
}
