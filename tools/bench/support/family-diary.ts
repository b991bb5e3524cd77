import { importEntries } from '@/data/records/entries';
import { setCatalogFoodHidden } from '@/data/records/family-foods';
import { timestamp } from '@/data/records/stored-values';
import { addDays, MINUTE, startOfDay } from '@/data/time/dates';
import { SESSION_KEY } from '@/sync/client/backend-client';

import { firstStart } from '../../../tests/browser/support/first-start.ts';
import { openPhone, type Phone } from '../../../tests/browser/support/open-phone.ts';
import { startBackend } from '../../../tests/browser/support/start-backend.ts';
import { newFamily } from '../../../tests/server/support/family';
import { sampleDiary } from '../../sample-diary';
import { serverAside } from './server-aside.ts';

/** Three years, and a little more so that it is no birthday. */
const DAYS = 1110;

/**
 * A family whose diary of three years is on the local server, and a parent's phone that is signed in to it. The phone
 * knows the baby and none of its past, as when its cursors were cleared: its next start begins the first pull.
 */
export async function familyWithDiary(preferences: Record<string, unknown> = {}) {
  const backend = await startBackend(serverAside);
  const { mom, dad, babyId, familyId } = await newFamily(backend);
  const now = new Date();
  const birthDate = addDays(startOfDay(now), 1 - DAYS);
  const entries = sampleDiary(birthDate, DAYS).entries.filter((entry) => entry.endedAt < now);
  await mom.db.run(
    'UPDATE babies SET birth_date = ?1, updated_at = ?2, dirty = 1',
    timestamp(birthDate),
    timestamp(),
  );
  await importEntries(mom.db, babyId, entries);
  await setCatalogFoodHidden(mom.db, familyId, 'egg', true);
  await mom.sync();
  // As if it had been written day by day. Of a diary that has just arrived, the next passes read all again.
  await backend.sql.begin((tx) =>
    tx.unsafe(
      'set local session_replication_role = replica; update entries set server_updated_at = ended_at',
    ),
  );
  await backend.sql`vacuum analyze`;

  const known = { id: babyId, birthDate, entries: entries.slice(-1), preferences };
  const phone = await openPhone({ backend });
  await firstStart(phone, {
    ...known,
    preferences: { ...preferences, 'data.scope': { familyId, readOnly: false, signedIn: true } },
  });
  await phone.exec(`UPDATE babies SET family_id = '${familyId}', dirty = 0`);
  await phone.page.evaluate(({ key, session }) => localStorage.setItem(key, session), {
    key: SESSION_KEY,
    session: dad.storage.get(SESSION_KEY) ?? '',
  });
  // The home has looked at an empty diary: the achievements of three years would be news, and open their cards.
  await phone.page.addInitScript(
    (key) => location.host && localStorage.removeItem(key),
    `pref:celebrations:${babyId}`,
  );
  return { backend, phone, known };
}

/** Milliseconds until the home shows its figures, looked for in each frame. */
export async function start({ page, address }: Phone): Promise<number> {
  await page.goto(address, { waitUntil: 'commit' });
  const shown = await page.waitForFunction(
    () => document.querySelector('#root')?.textContent.includes('Diapers today') && performance.now(),
  );
  return Number(await shown.jsonValue());
}

/** A pass fetches the family's one food when it has all entries. */
export function entriesPulled({ page }: Phone): Promise<unknown> {
  return page.waitForRequest(/\/foods/, { timeout: 5 * MINUTE });
}
