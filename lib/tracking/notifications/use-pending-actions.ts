/*
 * Applies waiting presses when a baby is chosen, when the app returns to the front and when a
 * notification is pressed. What was applied is kept in a ref until the app is active, and then
 * told once, as a toast with Undo or as a question for the end. After each run but the first the
 * round goes up, so that the notifications are sent again.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { AppState } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { formatClock } from '@/data/time/format-time';
import { askForEnd } from '@/editor/ask-for-end';
import { useTranslation } from '@/i18n/i18n';
import { onForeground } from '@/platform/app/on-foreground';
import { useToast } from '@/ui/frame/toast-context';

import { openScreen } from '@/ui/kit/open-screen';
import { onNotificationAction } from './live-notification-bridge';
import { processPendingActions } from './pending-actions';
import { type AppliedAction, applyPendingActions } from './pending-actions-applier';

/**
 * Writes what was pressed on notifications into the diary, and tells of it with the way back. Gives a number that
 * changes whenever the notifications may say something else than the diary.
 */
export function usePendingActions(): number {
  const { chosenBaby, write } = useData();
  const { t } = useTranslation();
  const { showToast } = useToast();
  const [round, setRound] = useState(0);
  /** Applied while nobody was looking. */
  const untold = useRef<AppliedAction>(null);
  const babyId = chosenBaby?.id;

  function tell({ id, at, started, undo }: AppliedAction) {
    const time = formatClock(new Date(at));
    // Without a way back there is nothing to undo, so the end is asked for instead of told.
    if (!undo) askForEnd(id, new Date(at));
    else if (started) showToast(t('notifications.sleptAt', { time }), () => write(undo));
    else {
      showToast(t('sleep.wokeAt', { time }), () => write(undo), {
        label: t('common.edit'),
        onPress: () => openScreen({ pathname: '/entry/sleep', params: { id } }),
      });
    }
  }

  const catchUp = useEffectEvent(async (id: string) => {
    try {
      const applied = await processPendingActions((actions) =>
        write((db) => applyPendingActions(db, id, actions)),
      );
      // A run with nothing to apply gives null and must not wipe out what is still untold. A newer
      // result replaces the older one.
      untold.current = applied ?? untold.current;
    } catch (error) {
      console.error('[Notifier] error', error);
    }
    if (!untold.current || AppState.currentState !== 'active') return;
    tell(untold.current);
    // Cleared so that the next return to the app does not tell of it again.
    untold.current = null;
  });

  useEffect(() => {
    if (!babyId) return;
    void catchUp(babyId);
    // Errors are caught inside `catchUp`, so the round also goes up after a failed run.
    const again = () => void catchUp(babyId).then(() => setRound((before) => before + 1));
    const returns = onForeground(again);
    const stop = onNotificationAction(again);
    return () => {
      returns.remove();
      stop();
    };
  }, [babyId]);

  return round;
}
