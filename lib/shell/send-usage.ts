import { readPreference, writePreference } from '@/data/diary/preferences';
import { BUILD } from '@/platform/app/build-settings';
import { phoneBuild } from '@/platform/app/phone-build';
import { randomUUID } from '@/platform/runtime/random-uuid';
import { backendClient } from '@/sync/backend';

import { type Counts, isFull, MOST_COUNTED, usageToday, utcDay } from './usage-day';

const PAUSE = 15 * 60_000;

const EMULATORS = [
  'sdk_gphone',
  'emulator',
  'goldfish',
  'ranchu',
  'vbox',
  'genymotion',
  'google_sdk',
  'emu64',
];

/** Numbers about the diary as a whole; nothing that is written in it. */
export interface UsageSummary {
  state: Counts;
  /** How many of each kind were logged today. */
  entries: Counts;
}

let lastAttempt = 0;

/** Sends the day's counts, unless that was tried a moment ago and this time isn't `forced`. Never fails. */
export async function sendUsage(
  language: string,
  forced: boolean,
  summarize?: () => Promise<UsageSummary>,
): Promise<void> {
  if (!backendClient || (!forced && Date.now() - lastAttempt < PAUSE)) return;
  lastAttempt = Date.now();
  try {
    const install =
      (await readPreference('usage.install', '')) || (await stored('usage.install', randomUUID()));
    const firstDay = (await readPreference('usage.first', '')) || (await stored('usage.first', utcDay()));
    const today = await usageToday();
    const summary = await summarize?.().catch(() => undefined);
    const client = await backendClient();
    await client.rpc('app_ping', {
      p_install: install,
      p_platform: 'android',
      p_version: BUILD.version || '0',
      p_ota: null,
      p_locale: language.slice(0, 10),
      p_first_day: firstDay,
      p_screens: today.screens,
      p_device: deviceKind(),
      p_events: withEntries(today.events, summary?.entries),
      p_state: summary?.state ?? null,
    });
  } catch {
    // The next time carries the day's counts again.
  }
}

async function stored(preference: string, value: string): Promise<string> {
  await writePreference(preference, value);
  return value;
}

function withEntries(events: Counts = {}, entries: Counts = {}): Counts {
  const sent = { ...events };
  for (const [kind, count] of Object.entries(entries)) {
    if (!isFull(sent)) sent[`entry.${kind}`] = Math.min(MOST_COUNTED, count);
  }
  return sent;
}

export function deviceKind(): 'emulator' | 'device' {
  const { fingerprint, names } = phoneBuild();
  const known = EMULATORS.some((name) => names.toLowerCase().includes(name));
  return fingerprint.startsWith('generic') || known ? 'emulator' : 'device';
}
