import { readScope } from '@/data/diary/data-state';
import { timerNotification } from '@/platform/notifications/timer-notification';
import { takeTurns } from '@/platform/runtime/take-turns';

/** In minutes. Android grants no shorter time than the first. */
const EVERY = { timer: 15, reminder: 6 * 60 };

type Reason = keyof typeof EVERY;

/** What is known by now: at a start the timers and the reminders are read one after the other. */
const known = new Map<Reason, boolean>();

const inTurn = takeTurns();

/**
 * Whether there is a reason for the background task to run now and then: a timer that runs, or reminders that the
 * family's other phones may make untrue.
 */
export function wantBackgroundRuns(reason: Reason, wanted: boolean): Promise<void> {
  known.set(reason, wanted);
  return inTurn(async () => {
    if (known.size < Object.keys(EVERY).length) return;
    const { familyId } = await readScope();
    const reminded = known.get('reminder') && familyId !== null;
    const minutes = known.get('timer') ? EVERY.timer : reminded ? EVERY.reminder : null;
    await timerNotification?.setBackupSync?.(minutes);
  });
}
