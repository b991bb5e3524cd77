import type { Entry, EntryContent, HealthData } from './entry';

type NotedContent = EntryContent & Pick<Entry, 'note'>;

/**
 * What of an entry is also true of a twin who was there. How a child took it and what its body showed stay with that
 * child. None when nothing else was logged. A sibling who isn't of the `sameAge` has other visits in the calendar.
 */
export function sharedWithTwin(entry: NotedContent, sameAge: boolean): NotedContent | null {
  // A note beside a symptom is mostly about that.
  const note = showsSymptoms(entry) ? null : entry.note;
  switch (entry.kind) {
    case 'sleep':
      return { kind: 'sleep', data: { place: entry.data.place }, note };
    case 'diaper': {
      const { wet, dirty, potty } = entry.data;
      return { kind: 'diaper', data: { wet, dirty, potty }, note };
    }
    case 'feed': {
      if (entry.data.method !== 'solids') return entry;
      const data = { ...entry.data, liked: undefined, reaction: undefined, reactionDetail: undefined };
      return { kind: 'feed', data, note };
    }
    case 'health': {
      const data = sharedHealth(entry.data, sameAge);
      return data && { kind: 'health', data, note };
    }
    default:
      return entry;
  }
}

function sharedHealth(data: HealthData, sameAge: boolean): HealthData | null {
  if (data.type === 'vaccine') {
    return { ...data, visit: sameAge ? data.visit : undefined, reactions: undefined };
  }
  if (data.only === 'symptoms') return null;
  return { ...data, temperatureC: undefined, symptoms: undefined };
}

function showsSymptoms({ kind, data }: EntryContent): boolean {
  switch (kind) {
    case 'diaper':
      return data.rash === true;
    case 'feed':
      return data.method === 'solids' && data.reaction === true;
    case 'health':
      return data.type === 'vaccine'
        ? data.reactions !== undefined
        : data.temperatureC !== undefined || data.symptoms !== undefined;
    default:
      return false;
  }
}
