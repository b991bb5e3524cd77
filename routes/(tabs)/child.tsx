import { useData } from '@/data/data-context';
import { isExpecting } from '@/data/pregnancy-calendar';
import { BabyScreen } from '@/home/child/baby-screen';
import { ComingTab } from '@/shell/coming-tab';

export default function ChildTab() {
  const { activeBaby } = useData();
  if (!activeBaby) return null;
  if (isExpecting(activeBaby.pregnancy)) return <ComingTab title="pregnancy.hub.tab" />;
  return <BabyScreen key={activeBaby.id} baby={activeBaby} />;
}
