import type { Phone } from './open-phone.ts';
import { type SeedBaby, seedBaby, seedEntries, type SeedEntry, seedPreferences } from './seed.ts';

export interface Beginning extends SeedBaby {
  entries?: readonly SeedEntry[];
  preferences?: Record<string, unknown>;
}

/** From a new app to the home of its first baby, without walking the welcome. Gives the baby's id. */
export async function firstStart(phone: Phone, beginning: Beginning = {}): Promise<string> {
  const { entries = [], preferences, ...baby } = beginning;
  const id = await seedBaby(phone, baby);
  await seedEntries(phone, id, entries);
  await seedPreferences(phone, { activeBabyId: id, ...preferences });

  await phone.visit('/');
  // Not by name or role: the language may be any, and a card may lie over the home.
  await phone.page.locator('[role=tab]').first().waitFor({ state: 'attached' });
  return id;
}
