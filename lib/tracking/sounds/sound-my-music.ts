import { readPreference, usePreference, writePreference } from '@/data/diary/preferences';
import { fileExtension } from '@/platform/files/file-extension';
import { ownFiles } from '@/platform/files/own-files';
import { randomUUID } from '@/platform/runtime/random-uuid';
import { pickAudio } from '@/platform/sound/audio-picker';

import type { Track } from './sound-tracks';

export interface MusicFile {
  id: string;
  name: string;
  /** Its name in the music folder. In older lists it may be a whole address. */
  file: string;
}

const LIST = 'sounds.myMusic';
const MOST = 12;

const folder = ownFiles('music');

export function trackOf({ file }: MusicFile): Track {
  return `custom:${folder.uri(file)}`;
}

/** The parent's own music, the newest first. */
export function useMyMusic() {
  return { songs: usePreference<MusicFile[]>(LIST, []) ?? [], add, remove };
}

/** Lets the parent pick a file and gives the new song; none when nothing was picked. */
async function add(): Promise<MusicFile | null> {
  const picked = await pickAudio();
  if (!picked) return null;
  const song = {
    id: randomUUID(),
    name: picked.name.replace(/(.)\.[a-z0-9]+$/i, '$1'),
    file: await folder.store(picked.uri, fileExtension(encodeURIComponent(picked.name), 'mp3')),
  };
  const songs = [song, ...(await readSongs())];
  await writePreference(LIST, songs.slice(0, MOST));
  for (const { file } of songs.slice(MOST)) await folder.remove(file);
  return song;
}

async function remove({ id, file }: MusicFile): Promise<void> {
  await folder.remove(file);
  const others = (await readSongs()).filter((song) => song.id !== id);
  await writePreference(LIST, others);
}

function readSongs(): Promise<MusicFile[]> {
  return readPreference<MusicFile[]>(LIST, []);
}
