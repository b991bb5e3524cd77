import { formatClock, formatDuration } from '@/data/time/format-time';
import { useTranslation } from '@/i18n/i18n';
import { useToast } from '@/ui/frame/toast-context';
import { openScreen } from '@/ui/kit/open-screen';

import type { SavedEntry } from './save-entry';

/**
 * Tells that an entry is saved, with the way back. Where it has ended a breast feed that somebody forgot, that is the news:
 * its length is a guess, to be put right there or never.
 */
export function useSavedToast(): (
  saved: Pick<SavedEntry, 'forgotten'>,
  message: string,
  onUndo: () => void,
) => void {
  const { t } = useTranslation();
  const { showToast } = useToast();
  return ({ forgotten }, message, onUndo) => {
    if (!forgotten) return showToast(message, onUndo);
    const { id, startedAt, data } = forgotten;
    const length = formatDuration(data.leftSeconds + data.rightSeconds);
    showToast(t('feed.forgotten', { time: formatClock(startedAt), length }), onUndo, {
      label: t('common.edit'),
      onPress: () => openScreen({ pathname: '/entry/feed', params: { id } }),
    });
  };
}
