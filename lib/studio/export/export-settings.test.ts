/*
 * Pins the size estimates as the sheet shows them, rounded, for images and for videos of 12
 * seconds, a length that images ignore.
 */
import { FORMAT_RATIO } from '../look/formats';
import { approxMB, roundMB } from './export-settings';

test.each([
  ['image', 'normal', 'story', 0.9],
  ['image', 'super', 'story', 4],
  ['video', 'high', 'portrait', 30],
  ['video', 'super', 'story', 75],
  // At the highest bit rate.
  ['video', 'super', 'tall', 90],
] as const)('%s, %s, %s: about %d MB', (kind, quality, format, megabytes) => {
  expect(roundMB(approxMB(kind, quality, FORMAT_RATIO[format], 12))).toBe(megabytes);
});
