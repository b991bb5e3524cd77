import { useEffect, useRef } from 'react';

import { useData } from '@/data/diary/data-context';
import { useTranslation } from '@/i18n/i18n';

import { useToast } from './toast-context';

/** Tells of every change that was refused because the diary can only be read. Mounted once, under the toasts. */
export function ReadOnlyNotice() {
  const { readOnlyAttempts } = useData();
  const { showToast } = useToast();
  const { t } = useTranslation();
  const told = useRef(readOnlyAttempts);

  useEffect(() => {
    if (readOnlyAttempts === told.current) return;
    told.current = readOnlyAttempts;
    showToast(t('sync.readOnlyBlocked'));
  }, [readOnlyAttempts, showToast, t]);

  return null;
}
