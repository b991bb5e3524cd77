/*
 * Shows the pregnancy while the baby is still expected, and the baby's own screen otherwise.
 */
import { useBaby } from '@/data/diary/data-context';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import { BabyScreen } from '@/home/child/baby-screen';
import { PregnancyTab } from '@/home/pregnancy/pregnancy-tab';

export default function ChildTab() {
  const baby = useBaby();
  const { pregnancy } = baby;
  if (pregnancy && isExpecting(pregnancy)) return <PregnancyTab baby={baby} pregnancy={pregnancy} />;
  // The key mounts a new screen for another baby, so no state carries over.
  return <BabyScreen key={baby.id} baby={baby} />;
}
