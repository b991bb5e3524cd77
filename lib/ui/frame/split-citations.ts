import { SOURCES, type SourceKey } from './sources';

export interface Segment {
  text: string;
  /** Where the text leads to; none for plain text. */
  source?: SourceKey;
}

/** A key in angle brackets, the words that it stands for, and the same key with a slash. */
const CITATION = /<(\w+)>(.*?)<\/\1>/g;

/** The stretches of a text in which citations are tagged. The tags of an unknown source vanish. */
export function splitCitations(text: string): Segment[] {
  const segments: Segment[] = [];
  let end = 0;
  for (const { 0: tagged, 1: key = '', 2: words = '', index } of text.matchAll(CITATION)) {
    if (index > end) segments.push({ text: text.slice(end, index) });
    segments.push(isSource(key) ? { text: words, source: key } : { text: words });
    end = index + tagged.length;
  }
  if (end < text.length) segments.push({ text: text.slice(end) });
  return segments;
}

function isSource(key: string): key is SourceKey {
  return Object.hasOwn(SOURCES, key);
}
