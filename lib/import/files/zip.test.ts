/*
 * Checks inflateRaw against streams from zlib and against streams written bit by bit, then unzip
 * on whole archives that are sound, damaged or too large. Random input comes from one seeded
 * generator, so the order of the calls to below() decides what the later tests get.
 */
import { constants, deflateRawSync } from 'node:zlib';

import { atOnce } from '@/platform/runtime/in-slices';
import { zipOf } from '@tests/export-files';
import { seededRandom } from '@tests/seeded-random';

import { inflateRaw } from './inflate';
import { unzip } from './zip';

const random = seededRandom(7);
const below = (limit: number) => Math.floor(random() * limit);
const WORDS = ['sleep', 'feed', ',', '\n', 'día', '2025-03-04 10:', '120 ml'];
const SAMPLES = {
  nothing: Buffer.alloc(0),
  text: Buffer.from(
    Array.from({ length: 15_000 }, () => `${WORDS[below(WORDS.length)]}${below(60)}`).join(''),
  ),
  noise: Buffer.from(Array.from({ length: 70_000 }, () => below(256))),
  runs: Buffer.concat(Array.from({ length: 30 }, () => Buffer.alloc(below(5000), below(256)))),
};

function contents(archive: Uint8Array): Buffer[] {
  return [...atOnce(unzip(archive)).values()].map((read) => Buffer.from(atOnce(read())));
}

/** Bits in the order in which they are read. */
function stream(bits: string): Uint8Array {
  // The first bit read is the lowest of its byte, so each group is reversed: "1 10" becomes 011,
  // the byte 3. A short last group is filled with zeros.
  const bytes = bits.replaceAll(' ', '').match(/.{1,8}/g) ?? [];
  return Uint8Array.from(bytes, (byte) => Number.parseInt([...byte].reverse().join(''), 2));
}

// Level 0 stores and Z_FIXED, the highest strategy, uses the fixed codes. The 70,000 bytes of
// noise don't fit in one stored block, which holds 65,535 at most.
test.each(Object.entries(SAMPLES))('inflates %s at every level and strategy', (_, sample) => {
  for (let level = 0; level <= 9; level++) {
    for (let strategy = 0; strategy <= constants.Z_FIXED; strategy++) {
      const inflated = atOnce(inflateRaw(deflateRawSync(sample, { level, strategy }), sample.length));
      expect(sample.equals(inflated)).toBe(true);
    }
  }
});

const [FIXED, A, COPY_3, END] = ['1 10', '10010001', '0000001', '0000000'];

// One "a" is written, then three bytes are copied from a distance of one, two of which the copy
// itself has just made.
test('a copy may reach into what it makes', () => {
  expect(Buffer.from(atOnce(inflateRaw(stream(`${FIXED} ${A} ${COPY_3} 00000 ${END}`), 4))).toString()).toBe(
    'aaaa',
  );
});

test.each([
  ['no bytes', '', 0],
  ['a block of the fourth type', '1 11', 0],
  ['a stored length that differs from its complement', `1 00 00000 ${'0'.repeat(32)}`, 0],
  ['stored bytes past the end', '1 00 00000 10000000 00000000 01111111 11111111', 1],
  ['a distance before the start', `${FIXED} ${A} ${COPY_3} 00001 ${END}`, 4],
  ['the length 286', `${FIXED} ${A} 11000110 00000 ${END}`, 1],
  ['the distance 30', `${FIXED} ${A} ${COPY_3} 11110 ${END}`, 4],
  ['more than was announced', `${FIXED} ${A} ${A} ${END}`, 1],
  ['less than was announced', `${FIXED} ${A} ${END}`, 2],
])('refuses %s', (_, bits, size) => {
  expect(() => atOnce(inflateRaw(stream(bits), size))).toThrow('bad-zip');
});

// 65,535 is the longest comment that two bytes can state, so the end record lies as far back as
// the search goes.
test('finds its members behind the longest comment', () => {
  const members = atOnce(unzip(zipOf({ 'Zoé_sleep.csv': 'a', b: 'b' }, { comment: 'x'.repeat(65_535) })));
  expect([...members.keys()]).toEqual(['Zoé_sleep.csv', 'b']);
});

test.each([false, true])('a damaged archive never gives wrong bytes (stored: %s)', (stored) => {
  const sample = SAMPLES.text.subarray(0, 1500);
  const archive = zipOf({ one: sample, two: sample }, { stored });
  let refused = 0;
  for (let round = 0; round < 400; round++) {
    const damaged = Buffer.from(round % 4 === 0 ? archive.subarray(0, below(archive.length)) : archive);
    // A fourth of the rounds also cut the archive off. If nothing is left, this write has no
    // effect.
    damaged[below(damaged.length)]! ^= 1 << below(8);
    let read: Buffer[] = [];
    try {
      read = contents(damaged);
    } catch (error) {
      expect(error).toEqual(new Error('bad-zip'));
      refused++;
    }
    // A flipped bit may hit a field that isn't read, or a method, which drops the member. So some
    // rounds succeed, perhaps with fewer members.
    expect(read.every((content) => content.equals(sample))).toBe(true);
  }
  expect(refused).toBeGreaterThan(300);
});

test('a bomb is refused, whether it tells its size or not, and harms nothing while it stays unread', () => {
  const bomb = zipOf({ small: 'a', bomb: Buffer.alloc(65 * 2 ** 20) });
  const members = atOnce(unzip(bomb));
  expect(atOnce(members.get('small')!())).toHaveLength(1);
  expect(() => atOnce(members.get('bomb')!())).toThrow('bad-zip');

  // Offset 24 of the last central header is the bomb's unpacked size. It now passes the limit, and
  // inflating has to stop it.
  bomb.writeUInt32LE(1000, bomb.lastIndexOf('PK\x01\x02') + 24);
  expect(() => contents(bomb)).toThrow('bad-zip');
});
