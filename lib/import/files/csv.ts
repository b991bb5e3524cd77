/*
 * Splits CSV text by jumping from one quote or line end to the next and cutting what lies between
 * at the separators. It pauses after each jump.
 */
import type { Work } from '@/platform/runtime/in-slices';

import { withoutBom } from './utf8';

/** The rows that hold something, with their cells untrimmed. A quote may open anywhere in a cell. */
export function* parseCsv(source: string, separator = ','): Work<string[][]> {
  const text = withoutBom(source);
  // Without the m flag `$` matches just at the end of the text, so the last row needs no line end.
  const stops = /["\r\n]|$/g;
  const rows: string[][] = [];
  let row: string[] = [];
  let cell = '';

  for (let at = 0; at <= text.length;) {
    stops.lastIndex = at;
    const stop = stops.exec(text)?.index ?? text.length;
    const pieces = text.slice(at, stop).split(separator);
    // The first piece continues the open cell, which is how `a"b,c"d` becomes one cell.
    cell += pieces[0];
    for (let index = 1; index < pieces.length; index++) {
      row.push(cell);
      cell = pieces[index]!;
    }

    if (text[stop] === '"') {
      const close = closingQuote(text, stop);
      cell += text.slice(stop + 1, close).replaceAll('""', '"');
      at = close + 1;
    } else {
      row.push(cell);
      // This also drops the empty row between the two characters of "\r\n".
      if (row.some(Boolean)) rows.push(row);
      row = [];
      cell = '';
      at = stop + 1;
    }
    yield;
  }
  return rows;
}

function closingQuote(text: string, open: number): number {
  let close = text.indexOf('"', open + 1);
  // A doubled quote is a literal one, so the search goes on after both.
  while (close >= 0 && text[close + 1] === '"') close = text.indexOf('"', close + 2);
  // It would swallow every row after it.
  if (close < 0) throw new Error('open-quote');
  return close;
}
