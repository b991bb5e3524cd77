import { changePreference, readOrFail, readPreference, writePreference } from '@/data/diary/preferences';
import { photoUri, removePhotoFile, storePhoto } from '@/platform/files/photo-files';
import { readSavedDesigns } from '@/studio/designs/saved-designs';

import { CELEBRATION_RULES } from './celebration-designs';

/** The names of the copies that were made for cards: no row of the diary knows them. */
const PICKED = 'celebrations:pickedPhotos';

let swept: Promise<void> | undefined;

/** Copies a picked photo, and gives the copy's address. It outlasts this run of the app only in a saved design. */
export async function keepPickedPhoto(source: string): Promise<string> {
  await sweepPickedPhotos();
  const name = await storePhoto(source);
  await changePreference(PICKED, (stored) => [...namesOf(stored), name]);
  return photoUri(name);
}

/** Once in a run, before its first pick: later a card's history or an Undo may still lead back to a copy. */
export function sweepPickedPhotos(): Promise<void> {
  // Designs that can't be read may show any of the copies: then all stay, until a later run.
  return (swept ??= removeUnused().catch(() => undefined));
}

async function removeUnused(): Promise<void> {
  const names = namesOf(await readPreference<unknown>(PICKED, []));
  if (names.length === 0) return;
  const designs = readSavedDesigns(await readOrFail(CELEBRATION_RULES.designsPreference), CELEBRATION_RULES);
  const used = names.filter((name) => designs.some(({ look }) => look.photo?.endsWith(name)));
  await Promise.all(names.filter((name) => !used.includes(name)).map(removePhotoFile));
  await writePreference(PICKED, used);
}

function namesOf(stored: unknown): string[] {
  return Array.isArray(stored) ? stored.filter((name) => typeof name === 'string') : [];
}
