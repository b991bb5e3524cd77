/*
 * Sums up a day in four rows: sleep, mean time awake, feeds and diapers. `summarizeDay` gets the
 * entries with the bounds of the day, while the time awake is worked out apart, from
 * `awakeWindows`. Each row then takes a title and a list of facts, of which those with nothing to
 * tell are dropped. Until the entries are read, a skeleton of four rows stands in their place.
 */
import { StyleSheet, View } from 'react-native';

import { summarizeDay } from '@/data/entry/day-summary';
import type { Entry } from '@/data/entry/entry';
import { formatDuration } from '@/data/time/format-time';
import { mean } from '@/data/values/statistics';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { Card } from '@/ui/kit/card';
import { IconBubble } from '@/ui/kit/icon-bubble';
import type { IconName } from '@/ui/kit/icons';
import { RowText } from '@/ui/kit/row-text';
import { SkeletonRows } from '@/ui/kit/skeleton-rows';
import type { PaletteName } from '@/ui/theme/theme';
import { useTheme } from '@/ui/theme/theme-context';

import { awakeWindows } from '../timeline/awake-windows';
import { daysLater } from './history-days';

/**
 * Shared with the skeleton, so that its bubbles are as large as those that replace them.
 */
const BUBBLE = 36;

interface DaySummaryCardProps {
  /** Undefined while they are read. */
  entries: readonly Entry[] | undefined;
  day: number;
  now: number;
}

export function DaySummaryCard({ entries, day, now }: DaySummaryCardProps) {
  const { space } = useTheme();
  return (
    <Card style={{ gap: space.md }}>
      {entries ? <Rows entries={entries} day={day} now={now} /> : <SkeletonRows count={4} bubble={BUBBLE} />}
    </Card>
  );
}

/**
 * Drawn only once the entries are read, which the narrower type of `entries` holds callers to.
 */
function Rows({ entries, day, now }: DaySummaryCardProps & { entries: readonly Entry[] }) {
  const { t } = useTranslation();
  const { formatVolume } = useSettings();
  // Both bounds go along because entries can reach over them, such as a sleep that began the
  // evening before.
  const summary = summarizeDay(entries, new Date(day), new Date(daysLater(day, 1)), now);
  const { sleepSeconds, wakings, feeds, breastSeconds, bottleMl, solids, diapers, wet, dirty } = summary;
  // Windows of 3600 and 5400 seconds give 4500. A result that isn't above 0 is shown below as a
  // dash, not as a duration of nothing.
  const awake = mean([...awakeWindows(entries, now, false).before.values()].map(({ secs }) => secs));

  return (
    <>
      <Row
        kind="sleep"
        icon="sleep"
        title={sleepSeconds > 0 ? formatDuration(sleepSeconds) : t('history.noSleep')}
        facts={
          sleepSeconds > 0
            ? [t('history.grid.sleep'), wakings > 0 && t('sleep.wakingsCount', { count: wakings })]
            : []
        }
      />
      <Row
        kind="sleep"
        icon="rays"
        title={awake > 0 ? formatDuration(awake) : '—'}
        facts={[t('history.grid.awake')]}
      />
      <Row
        kind="feed"
        icon="feed"
        title={t('history.feeds', { count: feeds })}
        facts={[
          breastSeconds > 0 && `${t('feed.breast')} ${formatDuration(breastSeconds)}`,
          bottleMl > 0 && `${t('feed.bottle')} ${formatVolume(bottleMl)}`,
          solids > 0 && t('history.solids', { count: solids }),
        ]}
      />
      <Row
        kind="diaper"
        icon="diaper"
        title={t('history.diapers', { count: diapers })}
        facts={[diapers > 0 && t('home.wetDirty', { wet, dirty })]}
      />
    </>
  );
}

interface RowProps {
  kind: PaletteName;
  icon: IconName;
  title: string;
  /**
   * `false` stands for a fact left out, so that a caller can write `count > 0 && text` in its
   * place in the list.
   */
  facts: readonly (string | false)[];
}

/**
 * Facts of `false`, a bottle text and `false` give the bottle text alone, without a stray dot. If
 * none is left, the empty string becomes undefined and the row has no hint. `accessible` lets a
 * screen reader take the row as one element.
 */
function Row({ kind, icon, title, facts }: RowProps) {
  const { colors, space } = useTheme();
  return (
    <View accessible style={[styles.row, { gap: space.md }]}>
      <IconBubble name={icon} palette={colors.activity[kind]} size={BUBBLE} />
      <RowText title={title} hint={facts.filter(Boolean).join(' · ') || undefined} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
});
