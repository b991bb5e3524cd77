/** What the flows with accounts share. */
import { join } from 'node:path';

import { type Line, openLine } from './open-line.ts';
import { openPhone, type Phone, type PhoneOptions } from './open-phone.ts';
import type { Backend } from './start-backend.ts';
import { button, chooseFile, sees } from './thumb.ts';

export const PASSWORD = 'lullaby-8';

const PICTURE = join(import.meta.dirname, '../../../assets/favicon.png');

export type FamilyPhone = Phone & { line: Line };

/** With a line of its own to the server. */
export async function openFamilyPhone(backend: Backend, options: PhoneOptions = {}): Promise<FamilyPhone> {
  const line = await openLine(backend);
  const phone = await openPhone({ ...options, backend: line });
  const { close } = phone;
  return Object.assign(phone, { line, close: () => close().finally(line.close) });
}

/** Where a sheet repeats the button that opened it, the sheet's. */
export const press = ({ page }: Phone, name: string | RegExp) => button(page, name).last().click();

export const field = ({ page }: Phone, label: string) => page.getByLabel(label, { exact: true }).last();

/** A confirmed account, made without the app. */
export async function makeAccount(backend: Backend, email: string): Promise<void> {
  await fetch(`${backend.url}/auth/v1/signup`, {
    method: 'POST',
    headers: { apikey: backend.key, 'content-type': 'application/json' },
    body: JSON.stringify({ email, password: PASSWORD }),
  });
  await backend.follow((await backend.nextMail(email)).link);
}

/** From the empty form to where the app waits for the mail's link to be opened. */
export async function askForAccount(phone: Phone, email: string): Promise<void> {
  await field(phone, 'Email').fill(email);
  await field(phone, 'Password').fill(PASSWORD);
  await press(phone, 'Create account');
  await press(phone, 'Accept and create account');
  await sees(phone.page, /Resend in \d+\ss/);
}

/** From there to the family screen, by way of the mailbox. */
export async function activateAccount(phone: Phone, backend: Backend, email: string): Promise<void> {
  await backend.follow((await backend.nextMail(email)).link);
  await press(phone, 'I’ve activated it');
}

export async function enterPassword(phone: Phone, email: string, password = PASSWORD): Promise<void> {
  await phone.visit('/auth?mode=signIn');
  await field(phone, 'Email').fill(email);
  await field(phone, 'Password').fill(password);
  await press(phone, 'Sign in');
}

/** Ends on the family screen. */
export async function signIn(phone: Phone, email: string, password?: string): Promise<void> {
  await enterPassword(phone, email, password);
  await phone.page.getByRole('button', { name: 'Delete my account' }).waitFor();
}

/** From the family screen, until the server has the diary. */
export async function createFamily(phone: Phone, name: string): Promise<void> {
  await field(phone, 'Your name').fill(name);
  await press(phone, 'Create family');
  await sees(phone.page, 'Up to date');
}

/** From the home. */
export async function logDiaperWithPhoto(phone: Phone): Promise<void> {
  await phone.page.getByRole('button', { name: 'Diapers today' }).click();
  await press(phone, 'Dirty');
  await chooseFile(phone.page, 'Gallery', PICTURE);
  await phone.page.getByRole('button', { name: 'Remove photo' }).waitFor();
  await press(phone, 'Save');
  await sees(phone.page, 'Saved · Diaper');
}

/** From the home, and back to it. */
export async function seeDiaperWithPhoto(phone: Phone): Promise<void> {
  await phone.page.getByRole('button', { name: 'Mixed' }).click();
  await phone.page.locator('img[alt="Photo"]').evaluate((photo: HTMLImageElement) => photo.decode());
  await press(phone, 'Close');
}

/** Of the diary on the phone, deleted rows too. */
export async function holdings(phone: Phone) {
  const count = async (table: string) => (await phone.rows(`SELECT id FROM ${table}`)).length;
  return {
    babies: await count('babies'),
    entries: await count('entries'),
    photos: await count('photos'),
    awaitedFiles: await count('photos WHERE local_name IS NULL'),
    files: await phone.page.evaluate(async () => (await (await caches.open('photos')).keys()).length),
  };
}
