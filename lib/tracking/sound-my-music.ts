import { useEffect, useState } from 'react';

import { readPreference, writePreference } from '@/data/preferences';
import { pickAudio } from '@/platform/audio-picker';
import { fileExtension } from '@/platform/file-extension';
import { ownFiles } from '@/platform/own-files';
import { randomUUID } from '@/platform/random-uuid';

import type { Track } from './sound-tracks';

export interface MusicFile {
  id: string;
  name: string;
  /** Its name in the music folder. In older lists it may be a whole address. */
  file: string;
}

export interface MyMusic {
  /** The newest first. */
  songs: MusicFile[];
  /** Lets the parent pick a file and gives the new song; none when nothing was picked. */
  add(): Promise<MusicFile | null>;
  remove(song: MusicFile): Promise<void>;
}

const LIST = 'sounds.myMusic';
const MOST = 12;

const folder = ownFiles('music');

export function trackOf({ file }: MusicFile): Track {
  return `custom:${folder.uri(file)}`;
}

export function useMyMusic(): MyMusic {
  const [songs, setSongs] = useState<MusicFile[]>([]);

  useEffect(() => {
    void readSongs().then(setSongs);
  }, []);

  async function change(changeSongs: (songs: MusicFile[]) => MusicFile[]) {
    // Picking takes its time: the stored list is newer than the one that was shown when it began.
    const changed = changeSongs(await readSongs());
    setSongs(changed);
    await writePreference(LIST, changed);
  }

  return {
    songs,
    async add() {
      const picked = await pickAudio();
      if (!picked) return null;
      const song = {
        id: randomUUID(),
        name: picked.name.replace(/(.)\.[a-z0-9]+$/i, '$1'),
        file: await folder.store(picked.uri, fileExtension(encodeURIComponent(picked.name), 'mp3')),
      };
      let dropped: MusicFile[] = [];
      await change((before) => {
        const all = [song, ...before];
        dropped = all.slice(MOST);
        return all.slice(0, MOST);
      });
      for (const { file } of dropped) await folder.remove(file);
      return song;
    },
    async remove({ id, file }) {
      await folder.remove(file);
      await change((before) => before.filter((song) => song.id !== id));
    },
  };
}

function readSongs(): Promise<MusicFile[]> {
  return readPreference<MusicFile[]>(LIST, []);
}
