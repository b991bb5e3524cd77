import { seededRandom } from '@tests/seeded-random';

/** One turn of an endless sound. Whatever is done to it goes round, so that its end always leads into its start. */
export type Loop = Float64Array;

/** Gives the next sample for the next one of the source. */
export type Filter = (sample: number, index: number) => number;

/** Samples a second: enough for all that is pleasant to hear at night. */
export const RATE = 32_000;
/** What an MP3 file is made of. A loop of whole frames can be repeated without taking it apart. */
export const FRAME = 1152;

export function loopLength(seconds: number): number {
  return Math.round((seconds * RATE) / FRAME) * FRAME;
}

export function draw(length: number, sampleAt: (second: number) => number): Loop {
  return new Float64Array(length).map((_, index) => sampleAt(index / RATE));
}

export function noise(length: number, seed: number): Loop {
  const random = seededRandom(seed);
  return new Float64Array(length).map(() => random() + random() + random() - 1.5);
}

export function mix(first: Loop, ...others: readonly Loop[]): Loop {
  return first.map((sample, index) => others.reduce((sum, other) => sum + (other[index] ?? 0), sample));
}

/** Lets a sound grow and fade with a curve of its own length. */
export function shape(source: Loop, curve: Loop, levelAt: (height: number) => number): Loop {
  return source.map((sample, index) => sample * levelAt(curve[index] ?? 0));
}

/** Adds a short sound, which may run over the end into the next turn. */
export function place(loop: Loop, second: number, sound: Loop, level = 1): void {
  const start = Math.round(second * RATE) + loop.length;
  sound.forEach((sample, index) => (loop[(start + index) % loop.length]! += level * sample));
}

/** Sends a loop through filters, each after the other. */
export function filter(source: Loop, ...filters: readonly Filter[]): Loop {
  return filters.reduce((loop, next) => {
    // What a filter remembers at the end of the first turn is what it has to know at the start of the second.
    loop.forEach(next);
    return loop.map(next);
  }, source);
}

/** Takes off 6 dB an octave above the frequency, which may change along the loop. */
export function lowPass(frequency: number | Loop): Filter {
  const hertzAt = typeof frequency === 'number' ? () => frequency : (index: number) => frequency[index] ?? 0;
  let kept = 0;
  return (sample, index) => {
    const bend = Math.tan((Math.PI * hertzAt(index)) / RATE);
    const change = ((sample - kept) * bend) / (1 + bend);
    const low = kept + change;
    kept = low + change;
    return low;
  };
}

/** Takes off 6 dB an octave below the frequency. */
export function highPass(frequency: number): Filter {
  const low = lowPass(frequency);
  return (sample, index) => sample - low(sample, index);
}

/** Falls by 3 dB an octave, half as steep as one low pass: many of them, each two octaves above the one before. */
export function pinkSlope(): Filter {
  const steps = [30, 120, 480, 1920, 7680].map((hertz, step) => ({ level: 2 ** -step, low: lowPass(hertz) }));
  return (sample, index) => steps.reduce((sum, { level, low }) => sum + level * low(sample, index), 0);
}

/** A small room: echoes that come back ever softer and duller. */
export function room(level: number): Filter {
  const echoes = [0.0297, 0.0371, 0.0411, 0.0437].map((seconds) => {
    const line = new Float64Array(Math.round(seconds * RATE));
    const dull = lowPass(2500);
    let place = 0;
    return (sample: number, index: number) => {
      place = (place + 1) % line.length;
      const echo = line[place] ?? 0;
      line[place] = sample + 0.8 * dull(echo, index);
      return echo;
    };
  });
  return (sample, index) => sample + level * echoes.reduce((sum, echo) => sum + echo(sample, index), 0);
}
