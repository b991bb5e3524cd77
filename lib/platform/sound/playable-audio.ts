import type { AudioSource } from 'expo-audio';

import type { Audio } from './audio-loop';

/** What the player takes for a sound. */
export async function playableAudio(audio: Audio): Promise<AudioSource> {
  return 'sound' in audio ? audio.sound : { uri: audio.file };
}
