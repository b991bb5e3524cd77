import { readScope } from '@/data/diary/data-state';
import { readPreference, writePreference } from '@/data/diary/preferences';
import { timerNotification } from '@/platform/notifications/timer-notification';
import { takeTurns } from '@/platform/runtime/take-turns';

/** In minutes. Android grants no shorter time than the first. */
const OFTEN = 15;
const SELDOM = 6 * 60;

const WAITS_FOR_LINE = 'sync.waitsForLine';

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
    const often = dose || (await waitsForLine());
    const ofFamily = familyId === null ? null : often ? OFTEN : hearsNews ? SELDOM : null;
    await timerNotification?.setBackupSync?.(timer ? OFTEN : ofFamily);
  });
}

/** Whether the last pass has found no line, and left changes here: the other parent's later presses would win over them. */
export function waitsForLine(): Promise<boolean> {
  return readPreference(WAITS_FOR_LINE, false);
}

/** Stored, since the background task asks before it has tried again. */
export async function noteLine(waits: boolean): Promise<void> {
  if (waits === (await waitsForLine())) return;
  await writePreference(WAITS_FOR_LINE, waits);
  await wantBackgroundRuns({}).catch((error: unknown) => console.warn('[sync]', error));
}
