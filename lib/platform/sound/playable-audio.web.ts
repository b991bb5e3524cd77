import { Asset } from 'expo-asset';
import type { AudioSource } from 'expo-audio';

import type { Audio } from './playable-audio';

/** In bytes: the app's own sounds are MP3 files of equal frames. The first two and the last two are not of the loop. */
const FRAME = 288;
/** Enough for a night. */
const TURNS = 1000;

/**
 * A browser stumbles for a moment whenever a file begins again, which is heard in a steady noise. So it gets one of
 * the loop many times over, which takes no more memory than once. A parent's own music comes out of the cache that
 * keeps it.
 */
export async function playableAudio(audio: Audio): Promise<AudioSource> {
  if ('sound' in audio) {
    const { uri } = Asset.fromModule(audio.sound);
    return { uri: endless.get(uri) ?? (await repeat(uri).catch(() => uri)) };
  }
  const stored = await caches.match(audio.file);
  return { uri: stored ? URL.createObjectURL(await stored.blob()) : audio.file };
}

/** By the address of the file that each is made of. */
const endless = new Map<string, string>();

async function repeat(uri: string): Promise<string> {
  const response = await fetch(uri);
  if (!response.ok) return uri;
  const file = await response.blob();
  const loop = file.slice(2 * FRAME, -2 * FRAME);
  const address = URL.createObjectURL(new Blob(Array(TURNS).fill(loop), { type: 'audio/mpeg' }));
  endless.set(uri, address);
  return address;
}
