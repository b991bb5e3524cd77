/*
 * Builds each sleep sound as a loop of samples, from seeded noise and drawn pulses or from a
 * lullaby. The longer recipes share one path: they place soft humps on an empty track, one per
 * equal slot of the loop with a little random delay, then let that track steer the loudness of
 * filtered noise before mixing. Within a recipe the order of the random() calls matters, as an
 * added one shifts all later values.
 */
import { seededRandom } from '@tests/seeded-random';

import {
  draw,
  filter,
  highPass,
  type Loop,
  loopLength,
  lowPass,
  mix,
  noise,
  pinkSlope,
  place,
  RATE,
  shape,
} from './loop.ts';
import { BRAHMS, play, TWINKLE } from './lullaby.ts';

/** How each sleep sound is made, by its name in the app. */
export const RECIPES: Record<string, () => Loop> = {
  white: () => filter(noise(loopLength(45), 1), highPass(120), lowPass(5500), lowPass(7000)),
  pink: () => filter(noise(loopLength(45), 2), pinkSlope(), highPass(60), lowPass(6000)),
  brown: () => filter(noise(loopLength(45), 3), lowPass(120), highPass(60), lowPass(4000)),
  waves,
  heartbeat,
  shush,
  brahms: () => play(BRAHMS),
  twinkle: () => play(TWINKLE),
};

/** Waves that come in, break, and run out over the sand, no two alike. */
function waves(): Loop {
  const length = loopLength(62);
  const random = seededRandom(4);
  const swell = new Float64Array(length);
  const foam = new Float64Array(length);
  const count = 7;
  for (let wave = 0; wave < count; wave++) {
    // A slot is 62 / 7, about 8.9 s, and the delay at most 0.3 of it, so waves keep their order. A
    // swell lasts at least 9.1 s, so the last one runs past the loop's end and relies on place to
    // deal with that.
    const second = ((wave + 0.3 * random()) * length) / RATE / count;
    const size = 0.65 + 0.35 * random();
    place(swell, second, hump(3.6 + random(), 5.5 + random()), size);
    place(foam, second + 2.8, hump(1.6, 6.5 + random()), size);
  }
  // The cutoff follows the swell, sample by sample: 250 at height 0, 1050 at 0.5, 3450 at 1.
  const surf = filter(
    noise(length, 5),
    pinkSlope(),
    lowPass(swell.map((height) => 250 + 3200 * height ** 2)),
  );
  const sand = filter(noise(length, 6), highPass(1800), lowPass(4500), lowPass(4500));
  const deep = filter(noise(length, 7), lowPass(90), highPass(50), lowPass(400));
  return mix(
    shape(surf, swell, (height) => 0.25 + height),
    shape(sand, foam, (height) => 0.01 + 0.16 * height ** 2),
    shape(deep, swell, (height) => 0.7 + 0.5 * height),
  );
}

/** As it is heard from inside: two dull beats, and the blood that rushes after them. */
function heartbeat(): Loop {
  const length = loopLength(40);
  const random = seededRandom(8);
  const count = 43;
  const beats = new Float64Array(length);
  const rush = new Float64Array(length);
  for (let beat = 0; beat < count; beat++) {
    const second = ((beat + 0.04 * random()) * length) / RATE / count;
    const strength = 0.9 + 0.1 * random();
    place(beats, second, thump(58, 0.09), strength);
    place(beats, second + 0.31, thump(70, 0.07), 0.62 * strength);
    place(rush, second + 0.03, hump(0.16, 0.42), strength);
  }
  const blood = filter(noise(length, 9), highPass(200), lowPass(350), lowPass(600));
  return mix(
    filter(beats, highPass(90), lowPass(700)),
    shape(blood, rush, (flow) => 0.55 + 2.2 * flow),
  );
}

/** Somebody who says "shh" close to the ear, without hurry. */
function shush(): Loop {
  const length = loopLength(42);
  const random = seededRandom(10);
  const count = 21;
  const breath = new Float64Array(length);
  for (let time = 0; time < count; time++) {
    // Slots are 2 s, a breath starts at most 0.24 s late and lasts at most 1.5 s, so breaths never
    // overlap.
    const second = ((time + 0.12 * random()) * length) / RATE / count;
    place(breath, second, hump(0.35 + 0.1 * random(), 0.85 + 0.2 * random()), 0.8 + 0.2 * random());
  }
  const air = filter(
    noise(length, 11),
    highPass(900),
    highPass(1400),
    lowPass(2600),
    lowPass(3400),
    lowPass(5000),
  );
  const room = filter(noise(length, 12), pinkSlope(), lowPass(900));
  return mix(
    shape(air, breath, (strength) => strength),
    room.map((sample) => 0.05 * sample),
  );
}

/** Rises and falls softly, from 0 to 1 and back. */
function hump(rise: number, fall: number): Loop {
  return draw(Math.round((rise + fall) * RATE), (second) => {
    // For hump(0.16, 0.42), height is 0.5 at 0.08 s and again at 0.37 s. The squared sine levels
    // off at both ends and at the top, which avoids clicks.
    const height = second < rise ? second / rise : 1 - (second - rise) / fall;
    return Math.sin((Math.PI / 2) * height) ** 2;
  });
}

/** A dull beat with the overtones that a small speaker needs to let it be heard. */
function thump(hertz: number, decay: number): Loop {
  // After 8 decays the tone is down to about 0.0003, so the cut is not heard.
  return draw(Math.round(8 * decay * RATE), (second) => {
    // The pitch starts 1.4 times too high and sinks to hertz: 58 begins near 81.
    const turn = 2 * Math.PI * hertz * (second + 0.012 * (1 - Math.exp(-second / 0.03)));
    const tone = [0.5, 0.8, 0.8, 0.7, 0.5, 0.3].reduce(
      (sum, part, over) => sum + part * Math.sin((over + 1) * turn + over ** 2),
      0,
    );
    // The overtones start out of phase, not at zero, so the 0.04 s fade-in prevents a click.
    return tone * Math.exp(-second / decay) * Math.sin((Math.PI / 2) * Math.min(1, second / 0.04)) ** 2;
  });
}
