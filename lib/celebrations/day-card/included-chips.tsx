/*
 * Keeps which parts of the day card are shown in one stored preference, read by the hook and
 * written by the chips.
 */
import { usePreference, writePreference } from '@/data/diary/preferences';
import { useTranslation } from '@/i18n/i18n';
import { Chip } from '@/ui/form/chip';
import { WrapRow } from '@/ui/kit/wrap-row';

import type { Included } from './day';

const PREFERENCE = 'dayCard.include';

const CHIPS = [
  { part: 'strip', icon: 'history' },
  { part: 'list', icon: 'viewList' },
  { part: 'notes', icon: 'edit' },
] as const;

/** Everything, unless the user has taken it off; undefined until that is read. */
export function useIncluded(): Included | undefined {
  // Null means that nothing is stored, and spreading it below leaves all three parts on. A stored
  // { notes: false } turns off the notes alone.
  const stored = usePreference<Partial<Included> | null>(PREFERENCE, null);
  return stored === undefined ? undefined : { strip: true, list: true, notes: true, ...stored };
}

/**
 * A press writes all three parts, so the choice for the notes is kept while their chip is hidden
 * along with the list.
 */
export function IncludedChips({ included }: { included: Included }) {
  const { t } = useTranslation();
  return (
    <WrapRow>
      {CHIPS.filter(({ part }) => part !== 'notes' || included.list).map(({ part, icon }) => (
        <Chip
          key={part}
          label={t(`dayCard.${part}`)}
          icon={icon}
          selected={included[part]}
          onPress={() => void writePreference(PREFERENCE, { ...included, [part]: !included[part] })}
        />
      ))}
    </WrapRow>
  );
}
