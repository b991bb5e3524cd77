/*
 * Shows the pregnancy home while the current profile is expecting, and otherwise the baby home,
 * which is keyed by the profile so that a switch of babies starts it afresh.
 */
import { useCelebrations } from '@/celebrations/today/use-celebrations';
import { useBaby } from '@/data/diary/data-context';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import { BabyHome } from '@/home/baby/baby-home';
import { PregnancyHome } from '@/home/pregnancy/pregnancy-home';

export default function HomeScreen() {
  const baby = useBaby();
  useCelebrations();
  const { pregnancy } = baby;
  if (pregnancy && isExpecting(pregnancy)) return <PregnancyHome baby={baby} pregnancy={pregnancy} />;
  return <BabyHome key={baby.id} baby={baby} />;
}
