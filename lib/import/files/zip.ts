/*
 * Reads an archive from its end: the end record leads to the central directory, whose entries
 * become functions that unpack on demand. Sizes, method and checksum come from the central
 * directory, and the local header only tells where the data begins. All reads of one archive draw
 * on the same allowance.
 */
import type { Work } from '@/platform/runtime/in-slices';

import { BAD_ZIP } from './bits';
import { inflateRaw } from './inflate';
import { utf8 } from './utf8';

const LOCAL_HEADER = { signature: 0x04034b50, size: 30 };
const CENTRAL_HEADER = { signature: 0x02014b50, size: 46 };
const END_RECORD = { signature: 0x06054b50, size: 22, longestComment: 0xffff };
const STORED = 0;
const DEFLATED = 8;

/** Of all members that are read: 200 kB of an archive can hold 200 MB. */
const MOST_BYTES = 64 * 2 ** 20;

const CRC_BLOCK = 16_384;
/**
 * What eight shifts do to each possible low byte, so that crc32 needs one lookup per byte. The
 * values are signed until crc32 returns.
 */
const CRC_TABLE = Int32Array.from({ length: 256 }, (_, byte) => {
  let crc = byte;
  for (let bit = 0; bit < 8; bit++) crc = crc & 1 ? 0xedb88320 ^ (crc >>> 1) : crc >>> 1;
  return crc;
});

/** An archive's members by name, in its own order. None is unpacked before it is called. */
export type ZipMembers = Map<string, () => Work<Uint8Array>>;

interface Member {
  method: number;
  crc: number;
  packedSize: number;
  size: number;
  localHeader: number;
}

export function isZip(bytes: Uint8Array): boolean {
  return bytes.length > 4 && numberAt(bytes, 0, 4) === LOCAL_HEADER.signature;
}

/** Whatever is damaged fails with "bad-zip", here or when its member is read. */
export function* unzip(bytes: Uint8Array): Work<ZipMembers> {
  const end = findEndRecord(bytes);
  const members: ZipMembers = new Map();
  let allowed = MOST_BYTES;

  // The allowance is charged at the call, before anything is unpacked, and is never given back: a
  // second read of a member counts again.
  function read(member: Member) {
    allowed -= Math.max(member.size, member.packedSize);
    if (allowed < 0) throw new Error(BAD_ZIP);
    return unpack(bytes, member);
  }

  let at = numberAt(bytes, end + 16, 4);
  for (let left = numberAt(bytes, end + 10, 2); left > 0; left--) {
    const field = (offset: number, width: number) => numberAt(bytes, at + offset, width);
    if (field(0, 4) !== CENTRAL_HEADER.signature) throw new Error(BAD_ZIP);
    const name = yield* utf8(slice(bytes, at + CENTRAL_HEADER.size, field(28, 2)));
    const member: Member = {
      method: field(10, 2),
      crc: field(16, 4),
      packedSize: field(20, 4),
      size: field(24, 4),
      localHeader: field(42, 4),
    };
    // Members packed in another way are left out without an error. Of two with the same name, the
    // later one stays.
    if (member.method === STORED || member.method === DEFLATED) members.set(name, () => read(member));
    at += CENTRAL_HEADER.size + field(28, 2) + field(30, 2) + field(32, 2);
  }
  return members;
}

function findEndRecord(bytes: Uint8Array): number {
  const last = bytes.length - END_RECORD.size;
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
  // From the back, as a comment may follow the record. With fewer than 22 bytes the loop doesn't
  // run.
  for (let at = last; at >= Math.max(0, last - END_RECORD.longestComment); at--) {
    if (view.getUint32(at, true) === END_RECORD.signature) return at;
  }
  throw new Error(BAD_ZIP);
}

function* unpack(bytes: Uint8Array, member: Member): Work<Uint8Array> {
  const { method, crc, packedSize, size, localHeader } = member;
  // The local header has its own lengths of name and extra field, which may differ from the
  // central ones.
  const nameAndExtra = numberAt(bytes, localHeader + 26, 2) + numberAt(bytes, localHeader + 28, 2);
  const packed = slice(bytes, localHeader + LOCAL_HEADER.size + nameAndExtra, packedSize);
  // A stored member is a view of the archive's bytes, not a copy.
  const content = method === STORED ? packed : yield* inflateRaw(packed, size);
  if (content.length !== size || (yield* crc32(content)) !== crc) throw new Error(BAD_ZIP);
  return content;
}

function* crc32(bytes: Uint8Array): Work<number> {
  let crc = -1;
  for (let at = 0; at < bytes.length;) {
    const end = Math.min(at + CRC_BLOCK, bytes.length);
    for (; at < end; at++) crc = CRC_TABLE[(crc ^ bytes[at]!) & 0xff]! ^ (crc >>> 8);
    yield;
  }
  // Unsigned, as numberAt reads the stored checksum. No bytes give 0.
  return ~crc >>> 0;
}

/** Little-endian. */
function numberAt(bytes: Uint8Array, at: number, width: number): number {
  // Multiplied rather than shifted, so that a high bit in the fourth byte doesn't make the number
  // negative.
  return slice(bytes, at, width).reduceRight((value, byte) => value * 256 + byte, 0);
}

function slice(bytes: Uint8Array, at: number, length: number): Uint8Array {
  if (at + length > bytes.length) throw new Error(BAD_ZIP);
  return bytes.subarray(at, at + length);
}
