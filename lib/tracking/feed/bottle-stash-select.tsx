/*
 * Offers the containers of stored milk as a list to choose from, with one more option for none.
 * The parent owns the choice: it passes the chosen container in, and a pick goes back through
 * onChange as the container itself or as null. A hint stands below while one is chosen.
 */
import { View } from 'react-native';

import { calendarText } from '@/data/time/calendar-text';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import type { StashItem } from '@/tracking/pump/stash';
import { ListSelect } from '@/ui/form/list-select';
import { AppText } from '@/ui/kit/app-text';

/**
 * The list tells its options apart by strings, so null needs one as well. It must not equal an
 * entry id: the search in onChange has to miss it to give null.
 */
const NONE = 'none';

interface BottleStashSelectProps {
  containers: readonly StashItem[];
  chosen: StashItem | null;
  onChange: (container: StashItem | null) => void;
}

/** From which container of stored milk a bottle is filled. */
export function BottleStashSelect({ containers, chosen, onChange }: BottleStashSelectProps) {
  const { t, language } = useTranslation();
  const { formatVolume } = useSettings();

  const options = containers.map(({ entry, ml, place, pumpedAt }) => ({
    value: entry.id,
    label: t('feed.stashOption', {
      amount: formatVolume(ml),
      place: t(`stash.place.${place}`),
      date: calendarText(pumpedAt, 'dayAndMonth', language),
    }),
  }));
  return (
    <View>
      <ListSelect
        label={t('feed.fromStash')}
        options={[...options, { value: NONE, label: t('feed.fromStashNone') }]}
        value={chosen?.entry.id ?? NONE}
        onChange={(id) => onChange(containers.find(({ entry }) => entry.id === id) ?? null)}
      />
      {chosen && (
        <AppText variant="caption" muted>
          {t('feed.fromStashHint')}
        </AppText>
      )}
    </View>
  );
}
