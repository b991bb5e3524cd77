import type { EntryContent } from '@/data/entry/entry';

import type { EntryRecord } from './save-entry';

/** What a form says of something that happens at one moment. */
export function recordAt(time: Date, content: EntryContent): EntryRecord {
  return { ...content, startedAt: time, endedAt: time };
}
