/*
 * Shows the entries of a day as a timeline below chips that filter it. The filter is the parent's:
 * it comes in as `filter` and changes through `onFilter`, and this code only picks the entries
 * that pass. The chips and the rows also get the unfiltered list, so what can be chosen doesn't
 * shrink with the choice. A day not yet read shows a skeleton.
 */
import { StyleSheet, View } from 'react-native';

import type { BabyActivityKind, Entry } from '@/data/entry/entry';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { useSync } from '@/sync/sync-context';
import { Chip } from '@/ui/form/chip';
import { AppText } from '@/ui/kit/app-text';
import { EmptyBlock } from '@/ui/kit/empty-block';
import { Mascot } from '@/ui/kit/mascot';
import { SkeletonEntryRows } from '@/ui/kit/skeleton-entry-rows';
import { WrapRow } from '@/ui/kit/wrap-row';
import { useTheme } from '@/ui/theme/theme-context';

import { TimelineRows } from '../timeline/timeline-rows';
import type { DayEntries } from './day-entries';

export type DayFilter = 'all' | 'photos' | BabyActivityKind;

interface FilterChoice {
  filter: DayFilter;
  onFilter: (filter: DayFilter) => void;
}

interface DayTimelineProps extends FilterChoice {
  day: DayEntries | undefined;
  now: number;
  today: boolean;
}

/** The entries of a day under their filters. */
export function DayTimeline({ day, now, today, filter, onFilter }: DayTimelineProps) {
  const { t } = useTranslation();
  const { initialSyncing } = useSync();
  if (!day) return <SkeletonEntryRows />;
  // During the first sync an empty day may only mean that its entries haven't arrived, so it isn't
  // called empty yet.
  if (day.entries.length === 0) return initialSyncing ? <SkeletonEntryRows /> : <EmptyDay />;

  const { entries, withPhotos } = day;
  // 'photos' goes by the ids in `withPhotos` and cuts across the kinds; whatever is neither 'all'
  // nor 'photos' is a kind to compare with.
  const shown = entries.filter(
    ({ id, kind }) => filter === 'all' || (filter === 'photos' ? withPhotos.includes(id) : kind === filter),
  );
  // Time awake is asked for only where all the sleeps of the day are among the rows.
  const showAwake = filter === 'all' || filter === 'sleep';
  return (
    <>
      <FilterChips entries={entries} filter={filter} onFilter={onFilter} />
      {shown.length > 0 ? (
        <TimelineRows entries={shown} all={entries} now={now} today={today} showAwake={showAwake} />
      ) : (
        <EmptyBlock
          icon="search"
          title={t('history.filters.noneTitle')}
          message={t('history.filters.none')}
        />
      )}
    </>
  );
}

function FilterChips({ entries, filter, onFilter }: FilterChoice & { entries: readonly Entry[] }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { activityOrder } = useSettings();
  // Chips come in the order of the settings, and only for kinds that the day has. If `filter` is a
  // kind it lacks, no chip is selected and nothing is listed; the chip for all leads back.
  const kinds = activityOrder.filter((kind) => entries.some((entry) => entry.kind === kind));
  const chip = (own: DayFilter) => ({
    selected: own === filter,
    // A second press on the selected chip takes the filter off.
    onPress: () => onFilter(own === filter ? 'all' : own),
  });

  return (
    <WrapRow>
      <Chip {...chip('all')} label={t('history.filters.all')} />
      <Chip {...chip('photos')} label={t('history.filters.photos')} />
      {kinds.map((kind) => (
        <Chip key={kind} {...chip(kind)} label={t(`activity.${kind}`)} swatch={colors.activity[kind].base} />
      ))}
    </WrapRow>
  );
}

function EmptyDay() {
  const { t } = useTranslation();
  const { scheme, space } = useTheme();
  return (
    <View style={[styles.empty, { gap: space.sm, paddingVertical: space.md }]}>
      <Mascot size={72} mood={scheme === 'dark' ? 'sleeping' : 'happy'} />
      <AppText muted style={styles.centred}>
        {t('history.empty')}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  empty: { alignItems: 'center' },
  centred: { textAlign: 'center' },
});
