/*
 * Unpacks a DEFLATE stream block by block into an output of fixed size. Stored blocks are copied,
 * while coded ones are decoded symbol by symbol, with either the fixed codes or codes read from
 * the block itself. All blocks share one bit reader and one output, so reads must follow the exact
 * order of the format, and copies can reach back into earlier blocks. The work pauses between
 * blocks and within long coded ones.
 */
import type { Work } from '@/platform/runtime/in-slices';

import { BAD_ZIP, type Bits, bitsOf, type Code, codeOf } from './bits';

const END_OF_BLOCK = 256;
/**
 * The format sends the lengths of the code lengths in this order, so that those at the end can be
 * left out; they then stay 0.
 */
const CODE_LENGTH_ORDER = [16, 17, 18, 0, 8, 7, 9, 6, 10, 5, 11, 4, 12, 3, 13, 2, 14, 1, 15];
const BYTES_AT_A_TIME = 8192;

/** The least number that a symbol stands for, and how many bits follow it with the rest. */
interface Range {
  base: number;
  extra: number;
}

interface Codes {
  literals: Code;
  distances: Code;
}

/**
 * The last length symbol breaks the pattern: it stands for 258 alone and takes no further bits.
 */
const LENGTHS = [...ranges(28, 3, 4), { base: 258, extra: 0 }];
const DISTANCES = ranges(30, 1, 2);
const FIXED: Codes = {
  literals: codeOf([...repeated(8, 144), ...repeated(9, 112), ...repeated(7, 24), ...repeated(8, 8)]),
  distances: codeOf(repeated(5, 30)),
};

/** A raw DEFLATE stream (RFC 1951). It must come to exactly `size` bytes, and no more than those are ever made. */
export function* inflateRaw(bytes: Uint8Array, size: number): Work<Uint8Array> {
  const bits = bitsOf(bytes);
  const output = new Uint8Array(size);
  let filled = 0;
  for (let last = false; !last;) {
    last = bits.read(1) === 1;
    const type = bits.read(2);
    if (type === 3) throw new Error(BAD_ZIP);
    if (type === 0) filled = storedBlock(bits, output, filled);
    else filled = yield* codedBlock(bits, type === 1 ? FIXED : readCodes(bits), output, filled);
    yield;
  }
  if (filled !== size) throw new Error(BAD_ZIP);
  return output;
}

function storedBlock(bits: Bits, output: Uint8Array, filled: number): number {
  const header = bitsOf(bits.wholeBytes(4));
  const length = header.read(16);
  // The length is followed by its complement, so 5 comes with 0xfffa and the two XOR to 0xffff.
  // The size is checked before the copy, as `set` would fail with another error.
  if ((length ^ header.read(16)) !== 0xffff || filled + length > output.length) throw new Error(BAD_ZIP);
  output.set(bits.wholeBytes(length), filled);
  return filled + length;
}

function* codedBlock(bits: Bits, codes: Codes, output: Uint8Array, start: number): Work<number> {
  let filled = start;
  let pauseAt = filled + BYTES_AT_A_TIME;
  for (;;) {
    const symbol = bits.symbol(codes.literals);
    if (symbol === END_OF_BLOCK) return filled;
    if (symbol < END_OF_BLOCK) {
      output[filled++] = symbol;
    } else {
      // Symbol 257 is the first length, at index 0, and means 3 bytes. The length and its extra
      // bits come before the distance.
      const length = readRange(bits, LENGTHS[symbol - END_OF_BLOCK - 1]);
      const from = filled - readRange(bits, DISTANCES[bits.symbol(codes.distances)]);
      if (from < 0) throw new Error(BAD_ZIP);
      // A copy may reach into what it makes.
      if (from + length <= filled) output.copyWithin(filled, from, from + length);
      else for (let step = 0; step < length; step++) output[filled + step] = output[from + step]!;
      filled += length;
    }
    // Checking after the write is enough: a typed array ignores what is written past its end, and
    // one symbol adds at most 258 bytes.
    if (filled > output.length) throw new Error(BAD_ZIP);
    if (filled >= pauseAt) {
      pauseAt = filled + BYTES_AT_A_TIME;
      yield;
    }
  }
}

function readCodes(bits: Bits): Codes {
  const literalCount = bits.read(5) + 257;
  const count = literalCount + bits.read(5) + 1;
  const codeLengths = repeated(0, CODE_LENGTH_ORDER.length);
  for (const symbol of CODE_LENGTH_ORDER.slice(0, bits.read(4) + 4)) codeLengths[symbol] = bits.read(3);

  const code = codeOf(codeLengths);
  const lengths: number[] = [];
  // Both codes' lengths form one list, because a run may begin in the literals and end in the
  // distances. It is split afterwards.
  while (lengths.length < count) {
    const symbol = bits.symbol(code);
    // Symbols below 16 are lengths themselves; 16 repeats the last length 3 to 6 times, 17 gives 3
    // to 10 zeros and 18 gives 11 to 138.
    if (symbol < 16) lengths.push(symbol);
    else if (symbol === 16) lengths.push(...repeated(lengths.at(-1) ?? 0, 3 + bits.read(2)));
    else lengths.push(...repeated(0, symbol === 17 ? 3 + bits.read(3) : 11 + bits.read(7)));
  }
  return {
    literals: codeOf(lengths.slice(0, literalCount)),
    distances: codeOf(lengths.slice(literalCount, count)),
  };
}

/** Two symbols of either code have a place in it, but no meaning. */
function readRange(bits: Bits, range: Range | undefined): number {
  if (!range) throw new Error(BAD_ZIP);
  return range.base + bits.read(range.extra);
}

/** Two groups of symbols stand for one number each, and every further group takes one more bit. */
function ranges(count: number, first: number, group: number): Range[] {
  let base = first;
  return Array.from({ length: count }, (_, symbol) => {
    const range = { base, extra: Math.max(0, Math.floor(symbol / group) - 1) };
    // With a group of 4 and a first base of 3, symbols 0 to 7 take no bits and stand for 3 to 10.
    // Symbol 8 takes one bit and stands for 11 or 12, so symbol 9 begins at 13.
    base += 1 << range.extra;
    return range;
  });
}

function repeated(value: number, times: number): number[] {
  return new Array<number>(times).fill(value);
}
