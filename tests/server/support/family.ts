/*
 * Sets up the people and records that the server tests start from. A user is a device with an
 * account; a family comes about by adding a baby on one device, founding the family, and letting
 * the second user join with a code. What is logged or attached is written to the device's own
 * database, so others see it only after the writer and then the reader have synced.
 */
import { randomUUID } from 'node:crypto';

import { createBaby } from '@/data/records/babies';
import { createEntry } from '@/data/records/entries';
import { addPhoto } from '@/data/records/photos';
import type { Database } from '@/platform/database/database-types';
import { storePhoto } from '@/platform/files/photo-files';
import { adoptLocalBabies, claimDiary } from '@/sync/engine/family-data';
import { dataOf } from '@/sync/sync-errors';

import type { Backend } from '../../browser/support/start-backend.ts';
import { type Device, newDevice } from './device';

export const PASSWORD = 'a long night';

export interface User extends Device {
  id: string;
  email: string;
}

/** A device on which somebody new has signed up, confirmed their address and signed in. */
export async function newUser(backend: Backend, db?: Database): Promise<User> {
  const device = await newDevice(backend, db);
  const email = `${randomUUID()}@example.org`;
  dataOf(await device.act(({ client }) => client.auth.signUp({ email, password: PASSWORD })));
  // The address is confirmed through the link in the mail before the device signs in, and the
  // diary is claimed last, as that takes the id from signing in.
  await backend.follow((await backend.nextMail(email)).link);
  const id = await signIn(device, email);
  await device.act(({ db: diary }) => claimDiary(diary, id));
  // Adds to the device itself instead of copying it, so setting `network` or `skew` on a user
  // changes what its requests and clock go by.
  return Object.assign(device, { email, id });
}

export async function signIn(device: Device, email: string): Promise<string> {
  const answer = await device.act(({ client }) =>
    client.auth.signInWithPassword({ email, password: PASSWORD }),
  );
  return dataOf(answer).user.id;
}

/** The owner's babies move into it. */
export async function foundFamily(owner: User): Promise<string> {
  return owner.act(async ({ client, db }) => {
    const { id } = dataOf(await client.from('families').insert({ name: 'Ferrer' }).select('id').single());
    await adoptLocalBabies(db, id, owner.id);
    return id;
  });
}

export async function inviteCode(owner: Device, familyId: string): Promise<string> {
  return dataOf(
    await owner.act(({ client }) => client.rpc('create_family_invite', { p_family_id: familyId })),
  );
}

export function accept(user: Device, code: string) {
  // Gives the raw answer, so that a test can look at a refusal too; `join` unwraps it.
  return user.act(({ client }) => client.rpc('accept_family_invite', { p_code: code }));
}

export async function join(user: Device, owner: Device, familyId: string): Promise<void> {
  dataOf(await accept(user, await inviteCode(owner, familyId)));
}

export async function addBaby(device: Device, name = 'Vera'): Promise<string> {
  const baby = await device.act(({ db }) =>
    createBaby(db, { name, sex: null, birthDate: new Date(2025, 0, 1) }),
  );
  return baby.id;
}

/** Two parents and a baby whom both devices know. */
export async function newFamily(backend: Backend) {
  const [mom, dad] = await Promise.all([newUser(backend), newUser(backend)]);
  const babyId = await addBaby(mom);
  // The baby has to exist by now, since founding the family is what moves it in.
  const familyId = await foundFamily(mom);
  await join(dad, mom, familyId);
  // Mom first: her sync sends the baby, which dad's then fetches.
  await mom.sync();
  await dad.sync();
  return { mom, dad, babyId, familyId };
}

export function sleepEntry(db: Database, babyId: string, note: string): Promise<string> {
  // A test looks for this empty `data` in the server's answers to put something else there.
  return createEntry(db, { babyId, kind: 'sleep', data: {}, startedAt: new Date(), endedAt: null, note });
}

export function log(device: Device, babyId: string, note: string): Promise<string> {
  return device.act(({ db }) => sleepEntry(db, babyId, note));
}

/** A photo whose bytes are this text. */
export function attachPhoto(device: Device, entryId: string, bytes = 'a picture'): Promise<string> {
  // The text goes into the address unescaped, so keep to plain letters: % and # have a meaning of
  // their own there.
  return device.act(async ({ db }) =>
    addPhoto(db, { entryId, localName: await storePhoto(`data:,${bytes}`) }),
  );
}

/** The notes of a device's entries, in the order of the alphabet; with a star while they are unsent. */
export async function notesOf({ db }: Pick<Device, 'db'>): Promise<string[]> {
  const rows = await db.all<{ note: string; dirty: number }>('SELECT note, dirty FROM entries ORDER BY note');
  return rows.map(({ note, dirty }) => note + (dirty ? '*' : ''));
}

/** The bytes of a device's photo files, likewise. */
export function filesOf({ files }: Device): string[] {
  // Sorted, so the order in which photos were fetched doesn't matter.
  return [...files.values()].map(String).sort();
}
