import { useRef } from 'react';

import { ReadOnlyError } from '@/data/data-state';
import { useTranslation } from '@/i18n/i18n';

import { useToast } from './toast-context';

/** Runs one task at a time: what is pressed while another still saves does nothing. A task that fails is told of. */
export function useOneAtATime(): (task: () => unknown) => Promise<void> {
  const running = useRef(false);
  const { showToast } = useToast();
  const { t } = useTranslation();

  return async (task) => {
    if (running.current) return;
    running.current = true;
    try {
      await task();
    } catch (error) {
      // The refusal has a notice of its own.
      if (error instanceof ReadOnlyError) return;
      console.error('[save]', error);
      showToast(t('sync.errors.unknown'));
    } finally {
      running.current = false;
    }
  };
}
