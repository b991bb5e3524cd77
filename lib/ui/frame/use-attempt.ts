import { ReadOnlyError } from '@/data/diary/data-state';
import { useTranslation } from '@/i18n/i18n';
import { storageFault } from '@/platform/database/storage-fault';

import { useToast } from './toast-context';

/** The text for whatever went wrong on this device. */
export function failureKey(error: unknown) {
  return storageFault(error) === 'full' ? 'sync.errors.storageFull' : 'sync.errors.unknown';
}

/** Runs a task, however many are running already, and tells of one that fails. */
export function useAttempt(): (task: () => unknown) => Promise<void> {
  const { tryTo } = useToast();
  const { t } = useTranslation();

  return (task) =>
    tryTo(task, (error) => {
      // The refusal has a notice of its own.
      if (error instanceof ReadOnlyError) return null;
      console.error('[save]', error);
      return t(failureKey(error));
    });
}
