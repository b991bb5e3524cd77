import type * as audioLoop from '@/platform/sound/audio-loop';

type Options = Parameters<typeof audioLoop.openAudioLoop>[1];

export interface FakeLoop {
  source: unknown;
  title: string;
  volume: number;
  playing: boolean;
  released: boolean;
  report: Options['onPhase'];
}

/** Every loop that was opened, the latest last. */
export const loops: FakeLoop[] = [];

/** In place of `@/platform/audio-loop`: nothing is heard, and everything can be looked up. */
export const fakeAudio: typeof audioLoop = {
  prepareAudio: async (audio) => ('sound' in audio ? audio.sound : audio.file),
  openAudioLoop(source, { title, volume, onPhase }) {
    const loop: FakeLoop = { source, title, volume, playing: false, released: false, report: onPhase };
    loops.push(loop);
    return {
      play: () => void (loop.playing = true),
      pause: () => void (loop.playing = false),
      setVolume: (next) => void (loop.volume = next),
      release: () => Object.assign(loop, { playing: false, released: true }),
    };
  },
};
