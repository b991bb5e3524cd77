import type { Work } from '@/platform/runtime/in-slices';

import {
  BAD_SQLITE,
  type Cursor,
  nextBytes,
  nextNumber,
  nextVarint,
  parseRecord,
  type SqliteValue,
} from './sqlite-record';

export const FILE_HEADER_SIZE = 100;

const INTERIOR = 5;
const LEAF = 13;
/** A table without row ids is kept as an index, which isn't read. */
const INDEX_PAGES = [2, 10];

interface Pages {
  /** Without the space that is reserved at the end of each. */
  usableSize: number;
  fileSize: number;
  take(page: number): Uint8Array;
}

/** The records of the table whose tree begins at page `root`, in the order of their row ids. */
export function* scanTable(file: Uint8Array, root: number): Work<SqliteValue[][]> {
  const pages = pagesOf(file);
  const records: SqliteValue[][] = [];
  const waiting = [root];
  for (let page = waiting.pop(); page !== undefined; page = waiting.pop()) {
    const bytes = pages.take(page);
    const { type, cells, rightChild } = readPage(bytes, page === 1 ? FILE_HEADER_SIZE : 0);
    if (page === root && INDEX_PAGES.includes(type)) return [];

    if (type === INTERIOR) {
      waiting.push(rightChild);
      for (const at of cells.reverse()) waiting.push(nextNumber({ bytes, at }, 4));
      yield;
    } else if (type === LEAF) {
      let used = 0;
      for (const at of cells) {
        const cell = { bytes, at };
        records.push(parseRecord(readPayload(cell, pages)));
        // Cells that overlap would make far more rows than the file has room for.
        if ((used += cell.at - at) > bytes.length) throw new Error(BAD_SQLITE);
        yield;
      }
    } else {
      throw new Error(BAD_SQLITE);
    }
  }
  return records;
}

/** No page belongs to a table twice: one that is met again is a cycle, and the scan would never end. */
function pagesOf(file: Uint8Array): Pages {
  const header = { bytes: file, at: 16 };
  const stated = nextNumber(header, 2);
  const size = stated === 1 ? 65_536 : stated;
  const usableSize = size - nextNumber({ bytes: file, at: 20 }, 1);
  if (usableSize < 480) throw new Error(BAD_SQLITE);

  const met = new Set<number>();
  return {
    usableSize,
    fileSize: file.length,
    take(page) {
      if (!Number.isInteger(page) || page < 1 || met.has(page)) throw new Error(BAD_SQLITE);
      met.add(page);
      return nextBytes({ bytes: file, at: (page - 1) * size }, usableSize);
    },
  };
}

function readPage(bytes: Uint8Array, start: number) {
  const type = nextNumber({ bytes, at: start }, 1);
  const count = nextNumber({ bytes, at: start + 3 }, 2);
  const rest = { bytes, at: start + 8 };
  const rightChild = type === INTERIOR ? nextNumber(rest, 4) : 0;
  return { type, rightChild, cells: Array.from({ length: count }, () => nextNumber(rest, 2)) };
}

/** What doesn't fit on the cell's page goes on in a chain of pages, each of which names the next. */
function readPayload(cell: Cursor, { usableSize, fileSize, take }: Pages): Uint8Array {
  const size = nextVarint(cell);
  nextVarint(cell); // The row id.
  const most = usableSize - 35;
  if (size <= most) return nextBytes(cell, size);
  if (size > fileSize) throw new Error(BAD_SQLITE);

  const least = Math.floor(((usableSize - 12) * 32) / 255) - 23;
  const evening = least + ((size - least) % (usableSize - 4));
  let filled = evening <= most ? evening : least;
  const payload = new Uint8Array(size);
  payload.set(nextBytes(cell, filled));
  for (let next = nextNumber(cell, 4); filled < size;) {
    const overflow = { bytes: take(next), at: 0 };
    next = nextNumber(overflow, 4);
    const piece = nextBytes(overflow, Math.min(usableSize - 4, size - filled));
    payload.set(piece, filled);
    filled += piece.length;
  }
  return payload;
}
