import { readScope } from '@/data/diary/data-state';
import { timerNotification } from '@/platform/notifications/timer-notification';
import { takeTurns } from '@/platform/runtime/take-turns';

/** In minutes. Android grants no shorter time than the first. */
const OFTEN = 15;
const SELDOM = 6 * 60;

interface Reasons {
  /** One runs. */
  timer: boolean;
  /** There are some, which the family's other phones may make untrue. */
  reminders: boolean;
  /** The phone says that a medicine can be given, or soon will, which somebody else may just have given. */
  dose: boolean;
  /** One is expected, whose icon and weeks must not outlast it. */
  pregnancy: boolean;
}

/** What is known by now: at a start one is read after the other. */
let known: Partial<Reasons> = {};

const inTurn = takeTurns();

/** Whether there is a reason for the background task to run now and then. */
export function wantBackgroundRuns(reasons: Partial<Reasons>): Promise<void> {
  known = { ...known, ...reasons };
  return inTurn(async () => {
    const { timer, reminders, dose, pregnancy } = known;
    if (timer === undefined || reminders === undefined || pregnancy === undefined) return;
    const { familyId } = await readScope();
    const hearsNews = reminders || pregnancy;
    const ofFamily = familyId === null ? null : dose ? OFTEN : hearsNews ? SELDOM : null;
    await timerNotification?.setBackupSync?.(timer ? OFTEN : ofFamily);
  });
}
