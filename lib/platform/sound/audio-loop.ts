import type { AudioPlayer, AudioSource, AudioStatus } from 'expo-audio';

import { type Audio, playableAudio } from './playable-audio';

export type AudioPhase = 'loading' | 'playing' | 'paused' | 'failed';

/** Plays without an end, also with the phone locked. */
export interface AudioLoop {
  play(): void;
  pause(): void;
  /** From 0 to 1. */
  setVolume(volume: number): void;
  /** Never fails. */
  release(): void;
}

interface AudioLoopOptions {
  volume: number;
  /** What the lock screen shows. */
  title: string;
  artist: string;
  /** Told twice a second while it plays, and of every change: by the system too, or from the lock screen. */
  onPhase: (phase: AudioPhase) => void;
}

let mode: Promise<void> | null = null;
/** The library comes with the first sound, and not with the start of the app. */
let createPlayer: ((source: AudioSource) => AudioPlayer) | undefined;

/** What has to be waited for before a sound can start. Gives what the loop is opened with; may fail offline. */
export async function prepareAudio(audio: Audio): Promise<AudioSource> {
  const { createAudioPlayer, setAudioModeAsync } = await import('expo-audio');
  createPlayer = createAudioPlayer;
  mode ??= setAudioModeAsync({
    playsInSilentMode: true,
    shouldPlayInBackground: true,
    // With plain 'doNotMix' the music that was interrupted would come back when the timer ends, beside a sleeping baby.
    interruptionMode: 'doNotMixPersistent',
  }).catch(() => {
    // The sound can do without; the next one tries again.
    mode = null;
  });
  await mode;
  return playableAudio(audio);
}

export function openAudioLoop(
  source: AudioSource,
  { volume, title, artist, onPhase }: AudioLoopOptions,
): AudioLoop {
  if (!createPlayer) throw new Error('The audio was not prepared');
  const player = createPlayer(source);
  player.loop = true;
  player.volume = volume;
  attempt(() => player.setActiveForLockScreen(true, { title, artist }));
  player.addListener('playbackStatusUpdate', (status) => onPhase(phaseOf(status)));
  return {
    play: () => player.play(),
    pause: () => player.pause(),
    setVolume: (next) => {
      player.volume = next;
    },
    release: () => {
      attempt(() => player.pause());
      attempt(() => player.setActiveForLockScreen(false));
      attempt(() => player.release());
    },
  };
}

function phaseOf({ error, isLoaded, isBuffering, currentTime, playing }: AudioStatus): AudioPhase {
  if (error) return 'failed';
  // A browser that begins a file again says for a moment that nothing plays.
  if (!isLoaded || isBuffering || currentTime === 0) return 'loading';
  return playing ? 'playing' : 'paused';
}

function attempt(step: () => void): void {
  try {
    step();
  } catch {
    // The other steps have to be taken all the same.
  }
}
