import { parseJson } from '@/data/records/stored-values';
import { t } from '@/i18n/i18n';
import { ensurePermission } from '@/platform/notifications/notification-permission';
import { timerNotification } from '@/platform/notifications/timer-notification';
import { takeTurns } from '@/platform/runtime/take-turns';

import type { LiveTimerContent } from './live-notification';
import type { SleepTemplate } from './live-notification-template';
import type { PendingAction } from './pending-actions-applier';

export type LiveTimerKind = 'sleep' | 'feed' | 'contraction';

const CHANNEL = 'timers-v2';

/** What each notification should say by now: the user may take long to answer whether there may be any. */
const wanted = new Map<LiveTimerKind, LiveTimerContent | null>();

/** Showing takes longer than taking away: side by side, a timer that has just ended would be left standing. */
const inTurn = takeTurns();

/** Shows the notification, replaces it, or takes it away. */
export async function syncLiveTimer(kind: LiveTimerKind, content: LiveTimerContent | null): Promise<void> {
  const notifications = timerNotification;
  if (!notifications) return;
  const id = `running-${kind}`;
  wanted.set(kind, content);
  if (!content) return inTurn(() => notifications.cancel(id));
  if (!(await ensurePermission())) return;
  const { babyId, title, body, url, color, countFrom, pausedAt, until, actions = [] } = content;
  await inTurn(async () => {
    if (wanted.get(kind) !== content) return;
    await notifications.show({
      id,
      channelId: CHANNEL,
      channelName: t('notifications.channel'),
      babyId,
      title,
      body,
      url,
      color,
      countFrom,
      running: pausedAt === null,
      until,
      actions,
    });
  });
}

/** What was pressed since the last call. */
export async function takePendingActions(): Promise<PendingAction[]> {
  const actions = parseJson((await timerNotification?.takePendingActions()) ?? null);
  return Array.isArray(actions) ? actions : [];
}

export function onNotificationAction(handler: () => void): () => void {
  const subscription = timerNotification?.addListener('onAction', handler);
  return () => subscription?.remove();
}

/** Many texts, which are only made where somebody needs them. A notification that is shown next waits for them. */
export function setSleepTemplate(make: () => SleepTemplate): Promise<void> {
  return inTurn(async () => timerNotification?.setSleepTemplate?.(JSON.stringify(make())));
}
