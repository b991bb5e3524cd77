/*
 * Holds the built-in sounds, their grouping and their looks, and turns a track into something
 * playable. A track is either the id of a built-in sound or the address of a file behind
 * "custom:", and isSoundId tells the two apart for audioOf and soundLook.
 */
import type { Audio } from '@/platform/sound/playable-audio';
import type { IconName } from '@/ui/kit/icons';
import type { PaletteName } from '@/ui/theme/theme';
import brahms from '@assets/sounds/brahms.mp3';
import brown from '@assets/sounds/brown.mp3';
import heartbeat from '@assets/sounds/heartbeat.mp3';
import pink from '@assets/sounds/pink.mp3';
import shush from '@assets/sounds/shush.mp3';
import twinkle from '@assets/sounds/twinkle.mp3';
import waves from '@assets/sounds/waves.mp3';
import white from '@assets/sounds/white.mp3';

/**
 * SoundId is derived from these keys. A sound added here must get an entry in SOUND_LOOK, or it
 * does not compile; leaving it out of both lists below raises no error.
 */
const SOUNDS = { white, pink, brown, waves, heartbeat, shush, brahms, twinkle };

export type SoundId = keyof typeof SOUNDS;

export const NOISES = [
  'white',
  'pink',
  'brown',
  'waves',
  'heartbeat',
  'shush',
] as const satisfies readonly SoundId[];
export const LULLABIES = ['brahms', 'twinkle'] as const satisfies readonly SoundId[];

/** One of the app's sounds, or the address of a parent's own file. */
export type Track = SoundId | `custom:${string}`;

export function audioOf(track: Track): Audio {
  return isSoundId(track) ? { sound: SOUNDS[track] } : { file: track.slice('custom:'.length) };
}

interface SoundLook {
  icon: IconName;
  kind: PaletteName;
}

const SOUND_LOOK: Record<SoundId, SoundLook> = {
  white: { icon: 'pulse', kind: 'sleep' },
  pink: { icon: 'breath', kind: 'health' },
  brown: { icon: 'rain', kind: 'growth' },
  waves: { icon: 'pool', kind: 'diaper' },
  heartbeat: { icon: 'heart', kind: 'feed' },
  shush: { icon: 'smile', kind: 'routine' },
  brahms: { icon: 'music', kind: 'firsts' },
  twinkle: { icon: 'star', kind: 'pump' },
};

/**
 * No track and a parent's own file share the same look.
 */
export function soundLook(track: Track | null): SoundLook {
  return track && isSoundId(track) ? SOUND_LOOK[track] : { icon: 'music', kind: 'sleep' };
}

function isSoundId(track: Track): track is SoundId {
  return track in SOUNDS;
}
