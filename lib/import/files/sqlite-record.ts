/**
 * Decodes one record of a SQLite table: a header that lists serial types, then the values without
 * any mark between them. parseRecord therefore moves two cursors over the same payload, one
 * through the types and one through the values. The other readers move the cursor they are given,
 * so calls must follow the order of the bytes.
 */
export const BAD_SQLITE = 'bad-sqlite';

export type SqliteValue = null | number | string | Uint8Array;

/** By serial type; the types after these hold blobs and texts. */
const WIDTHS = [0, 1, 2, 3, 4, 6, 8, 8, 0, 0, 0, 0];
const [DOUBLE, ZERO, ONE] = [7, 8, 9];

const decoder = new TextDecoder();

/** Walks over bytes, and fails rather than leave them. All numbers are big-endian. */
export interface Cursor {
  bytes: Uint8Array;
  at: number;
}

export function nextBytes(cursor: Cursor, length: number): Uint8Array {
  if (cursor.at + length > cursor.bytes.length) throw new Error(BAD_SQLITE);
  return cursor.bytes.subarray(cursor.at, (cursor.at += length));
}

export function nextNumber(cursor: Cursor, width: number): number {
  let value = 0;
  for (let left = width; left > 0; left--) value = value * 256 + nextByte(cursor);
  return value;
}

/**
 * Seven bits from each of up to eight bytes, high bits first, and all eight of a ninth: 0x81 0x00
 * gives 1 * 128 + 0 = 128.
 */
export function nextVarint(cursor: Cursor): number {
  let value = 0;
  for (let left = 8; left > 0; left--) {
    const byte = nextByte(cursor);
    value = value * 128 + (byte & 0x7f);
    if (byte < 0x80) return value;
  }
  return value * 256 + nextByte(cursor);
}

/** The values of one row. */
export function parseRecord(payload: Uint8Array): SqliteValue[] {
  const header = { bytes: payload, at: 0 };
  const headerSize = nextVarint(header);
  const body = { bytes: payload, at: headerSize };
  const values: SqliteValue[] = [];
  while (header.at < headerSize) values.push(nextValue(body, nextVarint(header)));
  return values;
}

function nextValue(cursor: Cursor, type: number): SqliteValue {
  const width = WIDTHS[type];
  if (width === undefined) {
    // Even types are blobs and odd ones texts: 19 is a text of floor((19 - 12) / 2) = 3 bytes.
    const bytes = nextBytes(cursor, Math.floor((type - WIDTHS.length) / 2));
    return type % 2 === 0 ? bytes : decoder.decode(bytes);
  }
  if (type === ZERO || type === ONE) return type - ZERO;
  if (width === 0) return null;
  if (type === DOUBLE) {
    const { buffer, byteOffset } = nextBytes(cursor, width);
    return new DataView(buffer, byteOffset, width).getFloat64(0);
  }
  // Only the first byte has a sign.
  let value = (nextByte(cursor) << 24) >> 24;
  // Multiplying keeps the sign: FF FE gives -1 * 256 + 254 = -2.
  for (let left = width - 1; left > 0; left--) value = value * 256 + nextByte(cursor);
  return value;
}

function nextByte(cursor: Cursor): number {
  const byte = cursor.bytes[cursor.at++];
  if (byte === undefined) throw new Error(BAD_SQLITE);
  return byte;
}
