/*
 * Chooses the icon of an entry. Most kinds are icon names themselves and are returned as they are;
 * routine and health look into the data, and unknown gets a neutral icon.
 */
import type { AnyKind, EntryContent } from '@/data/entry/entry';

import type { IconName } from './icons';

/**
 * A Map finds only what was put in. A plain object would also answer to inherited names, so a
 * routine called "constructor" would yield a function instead of the fallback.
 */
const ROUTINE_ICONS = new Map<string, IconName>(
  Object.entries({
    tummyTime: 'tummy',
    story: 'story',
    play: 'toy',
    nails: 'nails',
    vitamin: 'pill',
    teeth: 'tooth',
    walk: 'milestone',
  }),
);

export function entryIconName({ kind, data }: EntryContent<AnyKind>): IconName {
  if (kind === 'routine') return ROUTINE_ICONS.get(data.routine) ?? 'routine';
  if (kind === 'unknown') return 'more';
  // Whatever kind passes here must be a key of ICONS, so a new kind of entry needs an icon of the
  // same name or a case above.
  if (kind !== 'health') return kind;
  // Has to come before the count, because the data of a vaccine has other lists than medicines.
  if (data.type === 'vaccine') return 'syringe';
  const medicines = data.medicines.length + data.customMedicines.length;
  // The pill stands for a visit that is about medicines alone: one custom medicine gives "pill",
  // but a medicine along with checkup 2 gives "health".
  return medicines > 0 && data.checkup === undefined ? 'pill' : 'health';
}
