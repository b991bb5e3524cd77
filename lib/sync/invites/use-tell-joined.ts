import { useData } from '@/data/diary/data-context';
import { useTranslation } from '@/i18n/i18n';
import { useToast } from '@/ui/frame/toast-context';

/** Whoever has just joined finds the family's diary in front, and is told where their own is. */
export function useTellJoined(): () => void {
  const { t } = useTranslation();
  const { showToast } = useToast();
  const { babies } = useData();
  const hasOwn = babies.some(({ familyId }) => familyId === null);
  return () => showToast(t(hasOwn ? 'sync.joinedBesideOwn' : 'sync.joined'));
}
