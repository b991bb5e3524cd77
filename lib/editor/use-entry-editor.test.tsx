/*
 * Runs the diaper screen against a test diary to check that an entry and its photos are saved
 * together or not at all, and that Undo takes back the whole save. The picker and the photo folder
 * are mocks, so a test decides when photos come and whether a copy fails. The first tests start
 * from a filled form for three babies; the later ones start with the picker still open, so that
 * photos and Save can meet in different orders. Results are read from the database and the mock
 * folder as well as from the screen.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';

import { writePreference } from '@/data/diary/preferences';
import { createBaby } from '@/data/records/babies';
import { deleteEntry, listEntriesOfKinds } from '@/data/records/entries';
import { listPhotos } from '@/data/records/photos';
import type { Database } from '@/platform/database/database-types';
import { type PickedImage, pickPhotos } from '@/platform/files/photo-picker';
import { openDiary } from '@tests/open-diary';
import { openScreen, press } from '@tests/open-screen';
import { whileBusy } from '@tests/while-busy';

import DiaperEntryScreen from '../../routes/entry/diaper';

/**
 * Jest lifts the mocks above the imports, and lets their factories use outer variables only if the
 * name starts with `mock`.
 */
const mockFolder = { files: new Set<string>(), room: Infinity };

jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);
jest.mock('@/platform/files/photo-picker', () => ({ pickPhotos: jest.fn() }));
jest.mock('@/platform/files/own-files', () => ({
  ownFiles: () => ({
    // The number of files already there becomes the name, so two photos in an empty folder are 0
    // and 1. Once `room` is reached, the next copy throws.
    async store(_source: string, extension: string) {
      if (mockFolder.files.size >= mockFolder.room) throw new Error('No space left');
      const name = `${mockFolder.files.size}.${extension}`;
      mockFolder.files.add(name);
      return name;
    },
    uri: (name: string) => `file:///photos/${name}`,
    remove: async (name: string) => void mockFolder.files.delete(name),
  }),
}));

/** The form of a new diaper with two photos, which is also for two twins. */
async function fillForm() {
  const { db, baby } = await openDiary();
  const leo = await createBaby(db, { name: 'Leo', sex: null, birthDate: baby.birthDate });
  const mia = await createBaby(db, { name: 'Mia', sex: null, birthDate: baby.birthDate });
  await writePreference('twins.alsoFor', [mia.id, leo.id]);
  await openScreen(db, DiaperEntryScreen);
  // Cutting at the last dot would give the endings `2` and `%2Fdiary` here; `png` and `jpg` are
  // expected.
  const picked = ['file:///cache/a.PNG?v=1.2', 'file:///cache/b.jpg%2F..%2Fdiary'];
  jest.mocked(pickPhotos).mockResolvedValue(picked.map((uri) => ({ uri, width: 4, height: 3 })));
  await press('Gallery');
  const diapers = async () =>
    (await Promise.all([baby, leo, mia].map(({ id }) => listEntriesOfKinds(db, id, ['diaper'])))).flat();
  return { db, diapers, miaId: mia.id };
}

beforeEach(() => mockFolder.files.clear());
afterEach(() => jest.restoreAllMocks());

test.each(['a photo', 'a copy'])(
  'a save that fails at %s leaves nothing behind, and the next one makes no double',
  async (failing) => {
    jest.spyOn(console, 'error').mockReturnValue();
    const { db, diapers, miaId } = await fillForm();
    // The first of the two photos still fits and the second throws, so a file that was already
    // copied has to go again.
    if (failing === 'a photo') mockFolder.room = 1;
    else {
      // Only the insert for Mia aborts. That no baby has a diaper afterwards shows that the
      // entries are written in one transaction.
      await db.exec(`CREATE TRIGGER failing BEFORE INSERT ON entries WHEN new.baby_id = '${miaId}'
                     BEGIN SELECT raise(ABORT, 'No space left'); END`);
    }
    await press('Save');
    await screen.findByText('This phone is full. Make some room and try again.');
    expect(await diapers()).toEqual([]);
    expect([...mockFolder.files]).toEqual([]);

    mockFolder.room = Infinity;
    await db.exec('DROP TRIGGER IF EXISTS failing');
    await press('Save');
    // As the babies are listed, not as they were switched on.
    await screen.findByText('Diaper saved for Vera · Leo · Mia');
    // The screen hasn't gone yet.
    await press('Save');
    const saved = await diapers();
    // One for each baby; if the last press had saved again, there would be six.
    expect(saved).toHaveLength(3);
    // Photos are written for the one id that the save returns, so the twins' entries have none.
    const photos = await Promise.all(saved.map(({ id }) => listPhotos(db, id)));
    // Of a foreign name, only an ending of letters and digits is kept.
    expect(photos.map((own) => own.map(({ localName }) => localName))).toEqual([['0.png', '1.jpg'], [], []]);

    await press('Undo');
    expect(await diapers()).toEqual([]);
  },
);

test('Undo of an edit brings back the photos too', async () => {
  const { db, diapers } = await fillForm();
  await press('Save');
  const [diaper] = await diapers();
  const photosOf = async () => (await listPhotos(db, diaper!.id)).map(({ localName }) => localName);
  const before = await photosOf();
  await openScreen(db, DiaperEntryScreen, { id: diaper!.id });
  // One stored photo goes and two new ones come, so Undo has to restore the first and delete the
  // others.
  await act(async () => fireEvent.press(screen.getAllByRole('button', { name: 'Remove photo' })[0]!));
  await press('Gallery');
  await press('Save');
  expect(await photosOf()).not.toEqual(before);
  await press('Undo');
  expect(await photosOf()).toEqual(before);
});

describe('photos that come after Save was pressed', () => {
  const LATE: PickedImage = { uri: 'file:///cache/late.jpg', width: 4, height: 3 };

  let db: Database;
  let babyId: string;
  beforeEach(async () => ({ db, babyId } = await openDiary()));

  async function openPicking(id?: string) {
    const picker = Promise.withResolvers<PickedImage[]>();
    jest.mocked(pickPhotos).mockReturnValueOnce(picker.promise);
    await openScreen(db, DiaperEntryScreen, id ? { id } : {});
    await press('Gallery');
    return picker;
  }

  async function saveWhilePicking(id?: string) {
    const picker = await openPicking(id);
    // An open picker doesn't hold up Save: `pick` takes its turn only once the answer is there.
    await press('Save');
    const [diaper] = await listEntriesOfKinds(db, babyId, ['diaper']);
    return {
      id: diaper!.id,
      come: () => act(async () => picker.resolve([LATE])),
      photos: async () => (await listPhotos(db, diaper!.id)).map(({ localName }) => localName),
    };
  }

  test('are added to the entry, and go with Undo, also after an edit', async () => {
    const first = await saveWhilePicking();
    await first.come();
    expect(await first.photos()).toEqual(['0.jpg']);

    const edit = await saveWhilePicking(first.id);
    await edit.come();
    expect(await edit.photos()).toEqual(['0.jpg', '1.jpg']);
    // A late photo joins the ids that the Undo of this save goes through, so `1.jpg` goes, while
    // `0.jpg` from the earlier save stays.
    await press('Undo');
    expect(await edit.photos()).toEqual(['0.jpg']);
  });

  test('are saved with it when they have come, but aren’t drawn yet', async () => {
    const picker = await openPicking();
    // All in one `act`, which holds back the drawing until its end. The timeout lets the picked
    // photo reach the form's code first, so Save must find it in the ref `latest`, as the drawn
    // state doesn't have it yet.
    await act(async () => {
      picker.resolve([LATE]);
      await new Promise((resolve) => setTimeout(resolve, 0));
      await fireEvent.press(screen.getByRole('button', { name: 'Save' }));
    });
    await screen.findByText('Saved · Diaper');
    const [diaper] = await listEntriesOfKinds(db, babyId, ['diaper']);
    expect(await listPhotos(db, diaper!.id)).toHaveLength(1);
  });

  // Two ways lead here. Undo clears `saved`, so the photo of the edit goes no further than the
  // form. After a deletion `saved` is still set: the file is copied, the entry isn't found, and
  // the copy is discarded.
  test('leave nothing behind once that is taken back or deleted', async () => {
    const first = await saveWhilePicking();
    const edit = await saveWhilePicking(first.id);
    await press('Undo');
    await edit.come();
    expect(await edit.photos()).toEqual([]);
    await deleteEntry(db, first.id);
    await first.come();
    expect(await first.photos()).toEqual([]);
    expect([...mockFolder.files]).toEqual([]);
  });

  test.each<[string, PickedImage[] | Error, string]>([
    ['are too large', [{ ...LATE, fileSize: 30_000_000 }], 'The photo is too large (over 20 MB).'],
    ['can’t be read', new Error('No answer'), 'Something went wrong. Try again.'],
  ])('and %s are told of after “Saved”', async (_, answer, text) => {
    jest.spyOn(console, 'error').mockReturnValue();
    const picker = await openPicking();
    // The answer comes when Save has already been pressed. It has to wait for its turn behind the
    // save, or “Saved” would cover the message about the photo. The entry itself is kept.
    await whileBusy(db, async () => {
      await press('Save');
      await act(async () => (answer instanceof Error ? picker.reject(answer) : picker.resolve(answer)));
    });
    await screen.findByText(text);
    expect(await listEntriesOfKinds(db, babyId, ['diaper'])).toHaveLength(1);
  });
});
