import type { BreastFeed } from '@/data/entry/end-timer';
import { formatClock, formatDuration } from '@/data/time/format-time';
import { type Translate, useTranslation } from '@/i18n/i18n';
import { useToast } from '@/ui/frame/toast-context';
import { useNaming } from '@/ui/frame/use-naming';
import { openScreen } from '@/ui/kit/open-screen';

import type { SavedEntry } from './save-entry';

/**
 * Tells that an entry is saved, with the way back. Where it has ended a breast feed that somebody forgot, or made it run
 * again, that is the news: its length is a guess, to be put right there or never. Whose it is stands before it, unless the
 * home shows that child.
 */
export function useSavedToast(): (
  saved: Pick<SavedEntry, 'forgotten'>,
  message: string,
  onUndo: () => void,
) => void {
  const { t } = useTranslation();
  const { showToast } = useToast();
  const naming = useNaming();
  return ({ forgotten }, message, onUndo) => {
    if (!forgotten) return showToast(message, onUndo);
    showToast(naming(forgotten.babyId, forgottenText(forgotten, t)), onUndo, {
      label: t('common.edit'),
      onPress: () => openScreen({ pathname: '/entry/feed', params: { id: forgotten.id } }),
    });
  };
}

/** For a breast feed that has ended because another came, or runs on because that one is gone. */
export function forgottenText({ startedAt, endedAt, data }: BreastFeed, t: Translate): string {
  if (!endedAt) return t('feed.runsAgain', { time: formatClock(startedAt) });
  const length = formatDuration(data.leftSeconds + data.rightSeconds);
  return t('feed.forgotten', { time: formatClock(startedAt), length });
}
