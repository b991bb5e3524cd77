/*
 * Runs recordVideo against an encoder that notes its steps as text instead of encoding, so that
 * their order can be compared. `record` can make a named step fail or cancel, and returns the
 * outcome beside the steps and the reported progress. A step's name holds its size, time or frame
 * number, which lets a test aim at one exact moment.
 */
import type { HostInstance } from 'react-native';

import { startVideo } from '@/platform/capture/video-encoder';

import { type Recording, recordVideo } from './record-video';

jest.mock('@/platform/capture/video-encoder', () => ({ startVideo: jest.fn() }));

interface Trouble {
  /** The steps that fail. */
  fails?: string[];
  /** The step during which the user cancels. */
  cancelsAt?: string;
}

/** Records three frames of a tall card, unless told otherwise, and notes every step. */
async function record({ fails = [], cancelsAt }: Trouble, recording: Partial<Recording> = {}) {
  const steps: string[] = [];
  const progress: number[] = [];
  // The name is noted before the step fails, so a failed step is in the list too.
  async function step(name: string) {
    steps.push(name);
    if (fails.includes(name)) throw new Error(name);
  }
  jest.mocked(startVideo).mockImplementation(async (width, height) => {
    await step(`start ${width}×${height}`);
    return {
      // Numbered by the progress reports so far, which works as long as one follows each added
      // frame.
      add: () => step(`add ${progress.length}`),
      finish: () => step('finish').then(() => 'file:///video.mp4'),
      cancel: () => step('cancel'),
    };
  });

  // A rejection becomes its message, so a test can compare success and failure in the same way.
  const outcome = await recordVideo({
    card: {} as HostInstance,
    width: 1440,
    height: 3200,
    durationMs: 200,
    fps: 10,
    bitsPerPixel: 0.45,
    fallbackWidth: 1080,
    seek: (time, width) => step(`seek ${Math.round(time)} at ${width}`),
    onProgress: (fraction) => progress.push(fraction),
    // Stays true from that step on, as steps are never removed.
    cancelled: () => cancelsAt !== undefined && steps.includes(cancelsAt),
    ...recording,
  }).catch((error: Error) => error.message);
  return { outcome, steps, progress };
}

const START = 'start 1440×3200';
/**
 * 200 ms at 10 frames a second give frames at 0 and 100; the last is also put first, which makes
 * three.
 */
const FRAMES = ['seek 100 at 1440', 'add 0', 'seek 0 at 1440', 'add 1', 'seek 100 at 1440', 'add 2'];

test('twelve seconds are 361 frames of an even height, and open on the last', async () => {
  const { outcome, steps, progress } = await record(
    {},
    { width: 720, height: 405, durationMs: 12_000, fps: 30 },
  );
  const seeks = steps.filter((step) => step.startsWith('seek'));

  // 12 × 30 = 360 frames and the opening one. The last begins at 359 / 30 seconds, or 11967 ms,
  // and the odd height of 405 becomes 406.
  expect(outcome).toEqual({ uri: 'file:///video.mp4', lowered: false });
  expect(steps[0]).toBe('start 720×406');
  expect([...seeks.slice(0, 3), seeks.at(-1)]).toEqual([11967, 0, 33, 11967].map((t) => `seek ${t} at 720`));
  expect([progress.length, progress[0], progress.at(-1)]).toEqual([361, 1 / 361, 1]);
});

test('a size that is refused is recorded at the fallback width', async () => {
  const { outcome, steps } = await record({ fails: [START] });
  // The height shrinks with the width: 3200 × 1080 / 1440 = 2400.
  expect(outcome).toEqual({ uri: 'file:///video.mp4', lowered: true });
  expect(steps.slice(0, 3)).toEqual([START, 'start 1080×2400', 'seek 100 at 1080']);
});

test.each([
  ['the fallback is refused too', 1080, [START, 'start 1080×2400']],
  ['the fallback is no smaller', 1440, [START]],
  ['there is no fallback', undefined, [START]],
])('nothing is recorded when %s', async (_, fallbackWidth, tried) => {
  const { outcome, steps } = await record({ fails: tried }, { fallbackWidth });
  // The last refusal is the one told. No 'cancel' follows, since no writer was ever started.
  expect({ outcome, steps }).toEqual({ outcome: tried.at(-1), steps: tried });
});

test.each(['seek 0 at 1440', 'add 0', 'add 2', 'finish'])(
  'a failure at "%s" cancels the writer, and is told even if that fails too',
  async (failing) => {
    const { outcome, steps } = await record({ fails: [failing, 'cancel'] });
    expect({ outcome, end: steps.slice(-2) }).toEqual({ outcome: failing, end: [failing, 'cancel'] });
  },
);

test.each([
  [START, 0],
  ['seek 0 at 1440', 2],
  ['add 2', 3],
])('cancelled during "%s", it ends after %i frames and finishes nothing', async (cancelsAt, frames) => {
  const { outcome, steps } = await record({ cancelsAt });
  expect(outcome).toBe('cancelled');
  // A frame is two steps, a seek and an add. Cancelled during the second seek, that frame is still
  // added, so four steps come before 'cancel'.
  expect(steps).toEqual([START, ...FRAMES.slice(0, 2 * frames), 'cancel']);
});
