import { useData } from '@/data/diary/data-context';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import { BabyScreen } from '@/home/child/baby-screen';
import { PregnancyTab } from '@/home/pregnancy/pregnancy-tab';

export default function ChildTab() {
  const { activeBaby } = useData();
  if (!activeBaby) return null;
  const { pregnancy } = activeBaby;
  if (pregnancy && isExpecting(pregnancy)) return <PregnancyTab baby={activeBaby} pregnancy={pregnancy} />;
  return <BabyScreen key={activeBaby.id} baby={activeBaby} />;
}
