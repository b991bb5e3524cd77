/** Two parents with one diary. */
import { after } from 'node:test';

import { createFamily, holdings, makeAccount, openFamilyPhone, signIn } from './family-phone.ts';
import type { Phone } from './open-phone.ts';
import { startBackend } from './start-backend.ts';
import { until } from './until.ts';

/** With an account for both, on a server of their own. */
export async function openTwoPhones() {
  const backend = await startBackend();
  after(() => backend.stop());
  const phones = await Promise.all([
    openFamilyPhone(backend, { slowToasts: true }),
    openFamilyPhone(backend),
  ]);
  await makeAccount(backend, 'ana@example.com');
  return phones;
}

/** Until the other phone has so many of both. */
export async function shareDiary(
  from: Phone,
  to: Phone,
  all: { babies: number; entries: number },
): Promise<void> {
  await signIn(from, 'ana@example.com');
  await createFamily(from, 'Ana');
  await signIn(to, 'ana@example.com');
  await until(async () => {
    const { babies, entries } = await holdings(to);
    return { babies, entries };
  }, all);
}
