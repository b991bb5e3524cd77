/*
 * Presses the buttons of the rendered song list and checks what follows in three places: the
 * stored preference, the set of files that exist, and the newest loop of the fake player. The
 * audio loop, the picker and the file store are replaced, with mockFiles in the role of the disk.
 * openSongs fills the files and the preference before it renders, so that the list finds its songs
 * there.
 */
import { render, screen } from '@testing-library/react-native';

import { readPreference, writePreference } from '@/data/diary/preferences';
import { pickAudio } from '@/platform/sound/audio-picker';
import { loops } from '@tests/fake-audio';
import { InApp } from '@tests/in-app';
import { openDiary } from '@tests/open-diary';
import { press, pressLater } from '@tests/open-screen';

import type { MusicFile } from './sound-my-music';
import { SoundSongs } from './sound-songs';

/**
 * The name has to begin with "mock": Jest lifts the jest.mock calls above the imports and lets
 * their factories use an outer variable only under that prefix.
 */
const mockFiles = new Set<string>();

jest.mock('@/platform/sound/audio-loop', () => jest.requireActual('@tests/fake-audio').fakeAudio);
jest.mock('@/platform/sound/audio-picker', () => ({ pickAudio: jest.fn() }));
jest.mock('@/platform/files/own-files', () => ({
  ownFiles: () => ({
    async store(source: string, extension: string) {
      // This source fails before anything is put in the set, so a failed copy leaves no file
      // behind.
      if (source === 'gone') throw new Error('No such file');
      mockFiles.add(`${source}.${extension}`);
      return `${source}.${extension}`;
    },
    uri: (name: string) => `file:///music/${name}`,
    remove: async (name: string) => void mockFiles.delete(name),
  }),
}));

const stored = () => readPreference<MusicFile[]>('sounds.myMusic', []);

async function openSongs(names: string[]) {
  const songs = names.map((name) => ({ id: name, name, file: `${name}.mp3` }));
  for (const { file } of songs) mockFiles.add(file);
  await writePreference('sounds.myMusic', songs);
  const { db } = await openDiary();
  await render(
    <InApp db={db}>
      <SoundSongs />
    </InApp>,
  );
}

beforeEach(() => mockFiles.clear());
afterEach(() => jest.useRealTimers());

test('a new song plays at once and takes the place of the oldest of twelve', async () => {
  await openSongs(Array.from({ length: 12 }, (_, index) => `song ${index}`));
  jest.mocked(pickAudio).mockResolvedValue({ uri: 'picked', name: 'Nana #2.M4A' });
  await press('Add music');

  const songs = await stored();
  expect(songs).toHaveLength(12);
  expect(songs[0]).toMatchObject({ name: 'Nana #2', file: 'picked.m4a' });
  // The newest song comes first, so song 11 is the oldest; its file has to go along with its
  // entry.
  expect(mockFiles.has('song 11.mp3')).toBe(false);
  expect(loops.at(-1)).toMatchObject({ source: 'file:///music/picked.m4a', title: 'Nana #2', playing: true });
});

test('a name tells the ending only where it has one that is safe', async () => {
  await openSongs([]);
  // The dot in "Mr. Sandman" begins no ending, and what follows the dots in the second name would
  // put a path into the file name. Both fall back to mp3, as does a name without a dot, and keep
  // their full title.
  for (const name of ['Mr. Sandman', 'tune.../../x', 'lullaby']) {
    jest.mocked(pickAudio).mockResolvedValue({ uri: name, name });
    await press('Add music');
  }
  const songs = await stored();
  expect(songs.map(({ name, file }) => [name, file.split('.').pop()])).toEqual([
    ['lullaby', 'mp3'],
    ['tune.../../x', 'mp3'],
    ['Mr. Sandman', 'mp3'],
  ]);
});

test('a double press on a song plays it, and a later one pauses it', async () => {
  // The faked clock stands still between the two presses, so the second counts as part of a double
  // press however slowly the test runs.
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
  await openSongs(['one']);
  await press('one');
  await press('one');
  expect(loops.at(-1)).toMatchObject({ title: 'one', playing: true });
  await pressLater('one');
  expect(loops.at(-1)).toMatchObject({ title: 'one', playing: false });
});

test('a song that is removed falls silent; a failed or cancelled choice changes nothing', async () => {
  await openSongs(['one', 'two']);
  await press('one');
  await press('Remove two');
  expect(loops.at(-1)).toMatchObject({ title: 'one', playing: true });
  await press('Remove one');
  expect(loops.at(-1)).toMatchObject({ title: 'one', released: true });
  expect([await stored(), mockFiles.size]).toEqual([[], 0]);

  jest.mocked(pickAudio).mockResolvedValue(null);
  await press('Add music');
  expect(screen.queryByText('Couldn’t add the song')).toBeNull();
  jest.mocked(pickAudio).mockResolvedValue({ uri: 'gone', name: 'gone.mp3' });
  await press('Add music');
  screen.getByText('Couldn’t add the song');
  expect(await stored()).toEqual([]);
});
