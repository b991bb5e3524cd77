import { readScope } from '@/data/diary/data-state';
import { timerNotification } from '@/platform/notifications/timer-notification';
import { takeTurns } from '@/platform/runtime/take-turns';

/** In minutes. Android grants no shorter time than the first. */
const OFTEN = 15;
const SELDOM = 6 * 60;

interface Reasons {
  /** One runs. */
  timer: boolean;
  /** The phone holds some, which the family's other phones may make untrue. */
  reminders: boolean;
  /** It says that a medicine can be given, or soon will, which somebody else may just have given. */
  dose: boolean;
}

/** What is known by now: at a start the timers and the reminders are read one after the other. */
let known: Partial<Reasons> = {};

const inTurn = takeTurns();

/** Whether there is a reason for the background task to run now and then. */
export function wantBackgroundRuns(reasons: Pick<Reasons, 'timer'> | Omit<Reasons, 'timer'>): Promise<void> {
  known = { ...known, ...reasons };
  return inTurn(async () => {
    const { timer, reminders, dose } = known;
    if (timer === undefined || reminders === undefined) return;
    const { familyId } = await readScope();
    const ofFamily = familyId === null ? null : dose ? OFTEN : reminders ? SELDOM : null;
    await timerNotification?.setBackupSync?.(timer ? OFTEN : ofFamily);
  });
}
