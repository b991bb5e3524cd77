import { act, fireEvent, screen } from '@testing-library/react-native';

import { writePreference } from '@/data/diary/preferences';
import { createBaby } from '@/data/records/babies';
import { listEntriesOfKinds } from '@/data/records/entries';
import { listPhotos } from '@/data/records/photos';
import { pickPhotos } from '@/platform/files/photo-picker';
import { openDiary } from '@tests/open-diary';
import { openScreen, press } from '@tests/open-screen';

import DiaperEntryScreen from '../../routes/entry/diaper';

const mockFolder = { files: new Set<string>(), room: Infinity };

jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);
jest.mock('@/platform/files/photo-picker', () => ({ pickPhotos: jest.fn() }));
jest.mock('@/platform/files/own-files', () => ({
  ownFiles: () => ({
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
    if (failing === 'a photo') mockFolder.room = 1;
    else {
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
    expect(saved).toHaveLength(3);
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
  await act(async () => fireEvent.press(screen.getAllByRole('button', { name: 'Remove photo' })[0]!));
  await press('Gallery');
  await press('Save');
  expect(await photosOf()).not.toEqual(before);
  await press('Undo');
  expect(await photosOf()).toEqual(before);
});
