import type { AudioSource } from 'expo-audio';

/** A sound of the app, as the bundler gives it, or the address of a file. */
export type Audio = { sound: number } | { file: string };

/** What the player takes for a sound. */
export async function playableAudio(audio: Audio): Promise<AudioSource> {
  return 'sound' in audio ? audio.sound : { uri: audio.file };
}
