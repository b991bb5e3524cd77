/*
 * Lets the user pick a period, reads the diary for it and shows its averages in the chosen layout.
 * The picked length and a tick are keys of the live query. The diary that it yields carries its
 * own length and time, and the figures are computed from those, not from the picker's state.
 */
import { useState } from 'react';

import { useBaby } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import { MINUTE } from '@/data/time/dates';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { ListSelect } from '@/ui/form/list-select';
import { Card } from '@/ui/kit/card';
import { EmptyBlock } from '@/ui/kit/empty-block';
import { SkeletonCards } from '@/ui/kit/skeleton-cards';
import { useNow } from '@/ui/kit/use-now';
import { useTheme, useThemeContext } from '@/ui/theme/theme-context';

import { CardsLayout } from './cards-layout';
import { ClassicLayout } from './classic-layout';
import { ListLayout } from './list-layout';
import { PeriodCarousel } from './period-carousel';
import { StoryLayout } from './story-layout';
import { emptyLine } from './trend-texts';
import { bucketsOf, readTrendDiary, TREND_RANGES, type TrendDiary, trendsOf } from './trends';

/** A setting that is none of these shows the classic layout. */
const WITH_BARS = ['new', 'wide', 'list', 'story'];

/** The averages of a period beside those of the one before, in the layout that the user has chosen. */
export function TrendsView() {
  const { t } = useTranslation();
  const { space } = useTheme();
  const { id: babyId } = useBaby();
  const classic = !WITH_BARS.includes(useSettings().trendsView);
  const [days, setDays] = useState(7);
  // Serves just as a key of the query below, so that the period moves on even while nothing is
  // logged.
  const tick = useNow(MINUTE);
  // Up to the real time, so that what arrives between two ticks counts at once.
  const diary = useLiveQuery((db) => readTrendDiary(db, babyId, days, Date.now()), [babyId, days, tick]);
  if (!diary) return <SkeletonCards count={3} height={140} />;

  // Both pickers take these same props. They deal in strings, so 7 goes out as '7' and comes back
  // through Number.
  const choice = {
    options: TREND_RANGES.map((count) => ({
      value: String(count),
      label: count === 30 ? t('trends.rangeMonth') : t('trends.rangeShort', { count }),
    })),
    value: String(days),
    onChange: (value: string) => setDays(Number(value)),
  };
  return (
    <>
      {classic ? (
        <Card style={{ paddingVertical: space.sm }}>
          <ListSelect inline label={t('trends.period')} {...choice} />
        </Card>
      ) : (
        <PeriodCarousel {...choice} />
      )}
      <Figures diary={diary} classic={classic} />
    </>
  );
}

function Figures({ diary, classic }: { diary: TrendDiary; classic: boolean }) {
  const { t } = useTranslation();
  const { nightHours } = useThemeContext();
  const { trendsView } = useSettings();
  // The hooks, useBaby among them, all run before the first return, since their order must stay
  // the same in each render.
  const trends = trendsOf(diary, useBaby().birthDate, nightHours);
  if (!trends.current.hasData) {
    return <EmptyBlock title={t('trends.noData')} message={emptyLine(trends, t)} />;
  }
  if (classic) return <ClassicLayout trends={trends} />;

  // The classic layout has returned by now, so the bars are computed just for layouts that take
  // them.
  const buckets = bucketsOf(diary, nightHours);
  if (trendsView === 'list') return <ListLayout trends={trends} buckets={buckets} />;
  if (trendsView === 'story') return <StoryLayout trends={trends} buckets={buckets} />;
  // Left are 'new' and 'wide', which differ in this flag alone.
  return <CardsLayout trends={trends} buckets={buckets} wide={trendsView === 'wide'} />;
}
