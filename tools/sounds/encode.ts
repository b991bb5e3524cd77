import { execFile } from 'node:child_process';
import { mkdtemp, readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';

import { FRAME, type Loop, RATE } from './loop.ts';

const KBIT = 64;
/** Where the first frame says how many samples to drop at the start and at the end, and where its checksum stands. */
const DROPPED = 162;
const CHECKSUM = 175;

/**
 * MP3 always has a few samples too many at both ends, and the file says how many. Here they are samples of the same
 * loop, so that even a player that doesn't read the note goes on without a pause.
 */
export async function encode(loop: Loop): Promise<Buffer> {
  const samples = [...loop.slice(-FRAME), ...loop, ...loop.slice(0, FRAME)];
  const pcm = Int16Array.from(samples, (sample) => Math.round(sample * 0x7fff));

  const folder = await mkdtemp(join(tmpdir(), 'sound-'));
  const file = join(folder, 'sound.mp3');
  const raw = ['-r', '-s', String(RATE / 1000), '--bitwidth', '16', '--signed', '--little-endian', '-m', 'm'];
  // Frames of one size that don't borrow from each other can be repeated; quiet sounds are to keep their treble.
  const form = ['--cbr', '-b', String(KBIT), '--nores', '--noath'];
  const running = promisify(execFile)('lame', ['--quiet', ...raw, ...form, '-', file]);
  running.child.stdin?.end(Buffer.from(pcm.buffer));
  await running;
  const mp3 = await readFile(file);
  await rm(folder, { recursive: true });

  const dropped = mp3.readUIntBE(DROPPED, 3);
  mp3.writeUIntBE(dropped + (FRAME << 12) + FRAME, DROPPED, 3);
  mp3.writeUInt16BE(checksum(mp3.subarray(0, CHECKSUM)), CHECKSUM);
  return mp3;
}

/** CRC-16, the lowest bit first. */
function checksum(bytes: Buffer): number {
  let sum = 0;
  for (const byte of bytes) {
    sum ^= byte;
    for (let bit = 0; bit < 8; bit++) sum = sum & 1 ? (sum >>> 1) ^ 0xa001 : sum >>> 1;
  }
  return sum;
}
