import type { Work } from '@/platform/runtime/in-slices';

const BLOCK = 8192;
const REPLACEMENT = '\uFFFD';
/** Well-formed sequences of several bytes, in a text that has one character for each byte. */
const SEQUENCES =
  /(?:(?:[\xC2-\xDF]|\xE0[\xA0-\xBF]|\xED[\x80-\x9F]|[\xE1-\xEC\xEE\xEF][\x80-\xBF]|(?:\xF0[\x90-\xBF]|\xF4[\x80-\x8F]|[\xF1-\xF3][\x80-\xBF])[\x80-\xBF])[\x80-\xBF])+/g;

const decoder = new TextDecoder('utf-8', { ignoreBOM: true });

/** Never fails: a byte that begins no well-formed sequence is Latin-1, as in a file that a spreadsheet saved again. */
export function* utf8(bytes: Uint8Array): Work<string> {
  const blocks: string[] = [];
  for (let at = 0; at < bytes.length;) {
    const end = endOfBlock(bytes, at);
    blocks.push(decode(bytes.subarray(at, end)));
    at = end;
    yield;
  }
  return blocks.join('');
}

export function withoutBom(text: string): string {
  return text.startsWith('\uFEFF') ? text.slice(1) : text;
}

/** Never inside a sequence. */
function endOfBlock(bytes: Uint8Array, start: number): number {
  const continues = (at: number) => ((bytes[at] ?? 0) & 0xc0) === 0x80;
  let end = start + BLOCK;
  while (end < start + BLOCK + 3 && continues(end)) end++;
  return end;
}

function decode(block: Uint8Array): string {
  const text = decoder.decode(block);
  if (!text.includes(REPLACEMENT)) return text;
  return String.fromCharCode(...block).replace(SEQUENCES, (run: string, at: number) =>
    decoder.decode(block.subarray(at, at + run.length)),
  );
}
