import { useData } from '@/data/data-context';
import { isExpecting } from '@/data/pregnancy-calendar';
import { ComingTab } from '@/shell/coming-tab';

export default function ChildTab() {
  const { activeBaby } = useData();
  return <ComingTab title={isExpecting(activeBaby?.pregnancy) ? 'pregnancy.hub.tab' : 'baby.tab'} />;
}
