import { useCelebrations } from '@/celebrations/today/use-celebrations';
import { useData } from '@/data/diary/data-context';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import { BabyHome } from '@/home/baby/baby-home';
import { PregnancyHome } from '@/home/pregnancy/pregnancy-home';

export default function HomeScreen() {
  const { activeBaby } = useData();
  useCelebrations();
  if (!activeBaby) return null;
  const { pregnancy } = activeBaby;
  if (pregnancy && isExpecting(pregnancy)) return <PregnancyHome baby={activeBaby} pregnancy={pregnancy} />;
  return <BabyHome key={activeBaby.id} baby={activeBaby} />;
}
