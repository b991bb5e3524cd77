import { useData } from '@/data/diary/data-context';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';

/** Whether what is only for born babies is of use here; also before there is any profile. */
export function useHasBornBaby(): boolean {
  const { babies } = useData();
  return babies.length === 0 || babies.some((baby) => !isExpecting(baby.pregnancy));
}
