export const BAD_ZIP = 'bad-zip';

/** A Huffman code, looked up by the next `width` bits: the symbol times 16 plus its length, 0 where there is none. */
export interface Code {
  table: Uint16Array;
  width: number;
}

/** Reads bits from the low end of each byte. Fails when one is wanted beyond the last byte. */
export interface Bits {
  read(count: number): number;
  symbol(code: Code): number;
  /** Leaves what remains of the current byte. */
  wholeBytes(count: number): Uint8Array;
}

export function bitsOf(bytes: Uint8Array): Bits {
  let at = 0;
  let held = 0;
  let heldCount = 0;

  /** May look beyond the end, where all is zero: the last symbol can be shorter than its table is wide. */
  function peek(count: number): number {
    for (; heldCount < count; heldCount += 8) held |= (bytes[at++] ?? 0) << heldCount;
    return held & ((1 << count) - 1);
  }

  function drop(count: number): void {
    held >>>= count;
    heldCount -= count;
    if (at - (heldCount >> 3) > bytes.length) throw new Error(BAD_ZIP);
  }

  return {
    read(count) {
      const value = peek(count);
      drop(count);
      return value;
    },
    symbol({ table, width }) {
      const found = table[peek(width)];
      if (!found) throw new Error(BAD_ZIP);
      drop(found & 15);
      return found >> 4;
    },
    wholeBytes(count) {
      const start = at - (heldCount >> 3);
      at = start + count;
      held = heldCount = 0;
      if (at > bytes.length) throw new Error(BAD_ZIP);
      return bytes.subarray(start, at);
    },
  };
}

/** The canonical code for these lengths, symbol by symbol; 0 for a symbol that has no code. */
export function codeOf(lengths: readonly number[]): Code {
  const width = Math.max(...lengths);
  const table = new Uint16Array(1 << width);
  let next = 0;
  for (let length = 1; length <= width; length++, next <<= 1) {
    for (let symbol = lengths.indexOf(length); symbol >= 0; symbol = lengths.indexOf(length, symbol + 1)) {
      if (next >= 1 << length) throw new Error(BAD_ZIP);
      // Codes are written from their high end, and whatever follows one must lead to it too.
      for (let index = reversed(next++, length); index < table.length; index += 1 << length) {
        table[index] = (symbol << 4) | length;
      }
    }
  }
  return { table, width };
}

function reversed(code: number, length: number): number {
  let result = 0;
  for (let bit = 0; bit < length; bit++) result = (result << 1) | ((code >> bit) & 1);
  return result;
}
