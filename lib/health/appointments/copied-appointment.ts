import { readPreference, writePreference } from '@/data/diary/preferences';
import { MINUTE } from '@/data/time/dates';
import { takeTurns } from '@/platform/runtime/take-turns';
import { readClipboard } from '@/platform/share/read-clipboard';
import type { ShareIntent } from '@/platform/share/share-intent';

import { detectAppointment } from './detect-appointment';
import { englishIsMonthFirst } from './month-first';

const FRESH = 10 * MINUTE;

const inTurn = takeTurns();

/** A message with an appointment that was just copied. Each clip is read once, and each text given once. */
export function takeCopiedAppointment(source: ShareIntent): Promise<string | null> {
  return inTurn(async () => {
    const copiedAt = await source.clipLooksLikeDate();
    if (!copiedAt || Date.now() - copiedAt > FRESH) return null;
    if (!(await isNew('appointments.lastClipAt', copiedAt))) return null;
    const text = await readClipboard();
    const monthFirst = englishIsMonthFirst();
    if (!detectAppointment(text, { now: Date.now(), monthFirst, strict: true })) return null;
    return (await isNew('appointments.lastClip', fingerprint(text))) ? text : null;
  });
}

/** Remembers the value, and gives whether it was another before. */
async function isNew(preference: string, value: string | number): Promise<boolean> {
  if ((await readPreference<unknown>(preference, null)) === value) return false;
  await writePreference(preference, value);
  return true;
}

/** Knows a text again without keeping it. */
function fingerprint(text: string): string {
  let hash = 0;
  for (let at = 0; at < text.length; at++) hash = (hash * 31 + text.charCodeAt(at)) | 0;
  return `${text.length}:${hash}`;
}
