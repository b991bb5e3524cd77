import { useData } from '@/data/diary/data-context';
import type { Baby } from '@/data/records/baby';
import { useTranslation } from '@/i18n/i18n';
import { useSync } from '@/sync/sync-context';

/** What to say of a profile that the user's family doesn't have. */
export function useUnshared(baby: Baby): string | null {
  const { t } = useTranslation();
  const { familyId } = useData();
  const { takesOwnDiary } = useSync();
  // Where the family takes in what is here, that is only a matter of seconds.
  return familyId !== null && baby.familyId === null && !takesOwnDiary ? t('babies.unshared') : null;
}
