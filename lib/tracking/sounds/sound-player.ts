import { AppState } from 'react-native';

import { MINUTE } from '@/data/time/dates';
import { clamp } from '@/data/values/statistics';
import { createSignal, useSignal } from '@/platform/runtime/signal';
import { type AudioLoop, type AudioPhase, openAudioLoop, prepareAudio } from '@/platform/sound/audio-loop';

import { audioOf, type Track } from './sound-tracks';

/** What everything that shows the sleep sounds goes by. It lasts as long as the app runs. */
export interface SoundState {
  /** The track that is loaded, be it paused. */
  playing: Track | null;
  title: string | null;
  paused: boolean;
  last: { track: Track; title: string } | null;
  /** How long the timer runs; 0 for no timer. */
  minutes: number;
  /** Epoch milliseconds. */
  endsAt: number | null;
  /** From 0 to 1. */
  volume: number;
}

const ARTIST = 'Zelto Baby';
const TICK = 500;
/** The sound grows softer over the end of its time. */
const FADE = 20_000;
const SILENCE = { playing: null, title: null, paused: false, endsAt: null } as const;

const sound = createSignal<SoundState>({ ...SILENCE, last: null, minutes: 30, volume: 0.8 });
let player: AudioLoop | null = null;
let ticking: ReturnType<typeof setInterval> | undefined;
/** Counts what starts and stops, so that a start which had to wait knows whether it is still wanted. */
let generation = 0;

AppState.addEventListener('change', (phase) => {
  if (phase === 'active') followTime();
});

export function useSound(): SoundState {
  return useSignal(sound);
}

/** What is left of the timer; none without one. */
export function minutesLeft({ endsAt, minutes }: SoundState, now: number): number | null {
  if (endsAt === null) return null;
  // A clock that ticks slowly may still be at a time before the start.
  return clamp(Math.ceil((endsAt - now) / MINUTE), 0, minutes);
}

export async function playSound(track: Track, title: string, minutes: number): Promise<void> {
  const own = ++generation;
  clearInterval(ticking);
  releasePlayer();
  publish({ minutes });
  const audio = await prepareAudio(audioOf(track)).catch(() => null);
  if (own !== generation) return;
  if (audio === null) {
    stopSound();
    return;
  }

  let heard = false;
  const opened = openAudioLoop(audio, {
    volume: sound.get().volume,
    title,
    artist: ARTIST,
    onPhase: (phase) => {
      if (player !== opened) return;
      heard ||= phase === 'playing';
      follow(phase, heard);
    },
  });
  player = opened;
  opened.play();
  publish({ playing: track, title, paused: false, endsAt: null, last: { track, title } });
  // The timer may have been set anew while the sound was on its way.
  setTimer(sound.get().minutes);
}

export function togglePause(): void {
  if (!player) return;
  const { paused } = sound.get();
  if (paused) player.play();
  else player.pause();
  publish({ paused: !paused });
}

/** Counts from now; 0 lets the sound go on until it is stopped. */
export function setTimer(minutes: number): void {
  clearInterval(ticking);
  player?.setVolume(sound.get().volume);
  const timed = player !== null && minutes > 0;
  publish({ minutes, endsAt: timed ? Date.now() + minutes * MINUTE : null });
  if (timed) ticking = setInterval(followTime, TICK);
}

export function setVolume(volume: number): void {
  player?.setVolume(volume);
  publish({ volume });
}

export function stopSound(): void {
  generation++;
  clearInterval(ticking);
  releasePlayer();
  publish(SILENCE);
}

function follow(phase: AudioPhase, heard: boolean): void {
  // Nothing would be heard of it any more, so nothing should say that it plays.
  if (phase === 'failed') {
    stopSound();
    return;
  }
  const paused = phase === 'paused';
  if (heard && phase !== 'loading' && paused !== sound.get().paused) publish({ paused });
  // A phone holds back the timers of an app that isn't on its screen, but not what its player reports.
  followTime();
}

function followTime(): void {
  const { endsAt, volume } = sound.get();
  if (!player || endsAt === null) return;
  const left = endsAt - Date.now();
  if (left <= 0) stopSound();
  else if (left < FADE) player.setVolume((volume * left) / FADE);
}

function releasePlayer(): void {
  const released = player;
  player = null;
  released?.release();
}

function publish(change: Partial<SoundState>): void {
  sound.set({ ...sound.get(), ...change });
}
