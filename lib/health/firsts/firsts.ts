import type { Entry, FirstsData } from '@/data/entry/entry';
import { textOfCode, type Translate } from '@/i18n/i18n';

/** The ideas that the form offers. */
export const FIRSTS = [
  'smile',
  'laugh',
  'rollOver',
  'sitUp',
  'tooth',
  'solids',
  'crawl',
  'babble',
  'clap',
  'wave',
  'standUp',
  'word',
  'steps',
  'sleptThrough',
  'haircut',
  'bath',
  'outing',
  'trip',
  'beach',
  'daycare',
  'birthday',
] as const;

/** What the form opens with: a milestone or an idea in today's language, not that of the day it was logged. */
export function openedTitle({ title, key, milestone }: FirstsData, t: Translate): string {
  if (milestone) return textOfCode(t, 'milestones.items', milestone, title);
  return key ? textOfCode(t, 'firsts.items', key, title) : title;
}

/** Each milestone or tooth with the newest of its entries, which come newest first. */
export function newestFirsts(
  entries: readonly Entry<'firsts'>[],
  of: 'milestone' | 'tooth',
): ReadonlyMap<string, Entry<'firsts'>> {
  const newest = new Map<string, Entry<'firsts'>>();
  for (const entry of entries) {
    const key = entry.data[of];
    if (key && !newest.has(key)) newest.set(key, entry);
  }
  return newest;
}
