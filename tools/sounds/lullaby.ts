/*
 * Turns a song written as text into one seamless loop of music-box sound. The melody is parsed
 * into notes, whose beats set the loop's length; then each note and each chord tone is drawn as a
 * chime and added at its time. What rings past the end lands at the start, and the echo and the
 * softening filter come last, over the whole mix.
 */
import { seededRandom } from '@tests/seeded-random';

import { draw, filter, type Loop, loopLength, lowPass, place, RATE, room } from './loop.ts';

interface Song {
  /** In seconds. */
  beat: number;
  /** What comes before the first full bar, in beats. */
  pickup: number;
  /** How many beats a bar has: one chord is broken up over each. */
  bar: number;
  /** Notes as `name:beats`, an octave up with an apostrophe. */
  melody: string;
  /**
   * One for each bar, parted by single spaces. A name that CHORDS lacks is silent but still takes
   * up its bar.
   */
  chords: string;
}

/**
 * The closing rest of two beats and the pickup of one fill a bar together, so the 51 beats repeat
 * in time.
 */
export const BRAHMS: Song = {
  beat: 0.92,
  pickup: 1,
  bar: 3,
  melody: `
    e:.5 e:.5 | g:1.5 e:.5 e:1 | g:2 e:.5 g:.5 | c':1 b:1.5 a:.5 | a:1 g:1 d:.5 e:.5 |
    f:1 d:1 d:.5 e:.5 | f:2 d:.5 f:.5 | b:.5 a:.5 g:1 b:1 | c':2 c:.5 c:.5 |
    c':2 a:.5 f:.5 | g:2 e:.5 c:.5 | f:1 g:1 a:1 | g:2 c:.5 c:.5 |
    c':2 a:.5 f:.5 | g:2 e:.5 c:.5 | f:1 e:1 d:1 | c:3 | -:2`,
  chords: 'C C C G G G G C F C F C F C G C C',
};

export const TWINKLE: Song = {
  beat: 0.86,
  pickup: 0,
  bar: 2,
  melody: `
    c:1 c:1 g:1 g:1 | a:1 a:1 g:2 | f:1 f:1 e:1 e:1 | d:1 d:1 c:2 |
    g:1 g:1 f:1 f:1 | e:1 e:1 d:2 | g:1 g:1 f:1 f:1 | e:1 e:1 d:2 |
    c:1 c:1 g:1 g:1 | a:1 a:1 g:2 | f:1 f:1 e:1 e:1 | d:1 d:1 c:2 | -:4`,
  chords: 'C C F C F C G C C F C G C F C G C C F C F C G C C C',
};

const STEPS: Record<string, number> = { c: 0, d: 2, e: 4, f: 5, g: 7, a: 9, b: 11 };
/**
 * In half-tones from middle C, in playing order: a bar of two beats leaves out the third.
 */
const CHORDS: Record<string, readonly number[]> = { C: [0, 7, 4], F: [-7, 0, -3], G: [-5, 5, -1] };
const MIDDLE_C = 261.63;

/** A music box in a small room. */
export function play({ beat, pickup, bar, melody, chords }: Song): Loop {
  const random = seededRandom(20);
  const notes = melody
    .split(/[\s|]+/)
    .filter(Boolean)
    .map((note) => note.split(':'));
  const beats = notes.reduce((sum, [, length]) => sum + Number(length), 0);
  const loop = new Float64Array(loopLength(beats * beat));
  const late = () => 0.012 * random();

  let time = 0.1;
  for (const [name = '', length] of notes) {
    const step = STEPS[name.charAt(0)];
    const octave = name.endsWith("'") ? 2 : 1;
    // A rest has no step and only moves the time on. The test is for undefined because c is step
    // 0.
    if (step !== undefined) place(loop, time + late(), chime(12 * octave + step), 0.85 + 0.15 * random());
    time += Number(length) * beat;
  }
  chords.split(' ').forEach((chord, index) => {
    const start = 0.1 + (pickup + index * bar) * beat;
    CHORDS[chord]?.slice(0, bar).forEach((step, part) => {
      place(loop, start + part * beat + late(), chime(step), part === 0 ? 0.4 : 0.25);
    });
  });
  return filter(loop, room(0.12), lowPass(5000));
}

/** One note, so many half-tones above the middle C. */
function chime(step: number): Loop {
  const hertz = MIDDLE_C * 2 ** (step / 12);
  const decay = 1.1 * (MIDDLE_C / hertz) ** 0.4;
  const end = 6 * decay;
  return draw(Math.round(end * RATE), (second) => {
    const turn = 2 * Math.PI * hertz * second;
    // The second factor brings the note to exactly zero at its end, where the exponential alone
    // would break off at about 0.0025.
    const fading = Math.exp(-second / decay) * (1 - second / end);
    const tone = Math.sin(turn) + 0.3 * fading * Math.sin(2 * turn) + 0.14 * fading ** 3 * Math.sin(4 * turn);
    return tone * fading * Math.sin((Math.PI / 2) * Math.min(1, second / 0.012)) ** 2;
  });
}
