import { readPreference, writePreference } from '@/data/diary/preferences';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import { takeTurns } from '@/platform/runtime/take-turns';
import { CHECKUP_REMINDER_IDS } from '@/pregnancy/checkups/prenatal-checkups';
import { wantBackgroundRuns } from '@/sync/background-runs';

import { withdrawReminders } from './system-reminders';

/** The ids of the pregnancies that were expected when this phone last looked. */
const EXPECTED = 'reminders.expected';

const inTurn = takeTurns();

/**
 * After a loss nothing may speak of check-ups any more, not even a reminder that an earlier version of the app has
 * left on show. It needs no screens, since the news may come from another phone. Tells whether a pregnancy has ended
 * since the last call.
 */
export function silenceEndedPregnancies(babies: readonly Baby[]): Promise<boolean> {
  const expected = babies.filter(({ pregnancy }) => isExpecting(pregnancy)).map(({ id }) => id);
  return inTurn(async () => {
    await wantBackgroundRuns({ pregnancy: expected.length > 0 }).catch(() => undefined);
    const earlier = await readPreference<string[]>(EXPECTED, []);
    const ended = earlier.some((id) => !expected.includes(id));
    if (ended) await withdrawReminders(CHECKUP_REMINDER_IDS);
    if (ended || expected.length > earlier.length) await writePreference(EXPECTED, expected);
    return ended;
  });
}
