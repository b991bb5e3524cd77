import { filter, highPass, type Loop, RATE } from './loop.ts';

/** Far below music, which is about -14: a phone turned up for music still plays the sounds softly. */
const TARGET = -30;

/** Brings every sound to the same loudness. */
export function level(loop: Loop): Loop {
  const gain = 10 ** ((TARGET - loudness(loop)) / 20);
  return loop.map((sample) => gain * sample);
}

/**
 * In decibels, the way a phone's small speaker plays it and an ear hears it: little bass, more treble. What is much
 * softer than the rest, such as the pauses of a melody, doesn't count.
 */
function loudness(loop: Loop): number {
  const bright = highPass(1500);
  const heard = filter(
    loop,
    highPass(150),
    highPass(150),
    (sample, index) => sample + 0.6 * bright(sample, index),
  );
  const blocks = [];
  for (let start = 0; start < heard.length; start += BLOCK)
    blocks.push(power(heard.subarray(start, start + BLOCK)));
  const loud = mean(blocks) / 10;
  return 10 * Math.log10(mean(blocks.filter((block) => block > loud)));
}

const BLOCK = 0.4 * RATE;

function power(samples: Loop): number {
  return samples.reduce((sum, sample) => sum + sample ** 2, 0) / samples.length;
}

function mean(values: readonly number[]): number {
  return values.reduce((sum, value) => sum + value, 0) / values.length;
}
