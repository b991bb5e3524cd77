/*
 * Shows the weekly belly photos of a pregnancy on a wall and lets the user add to them. A live
 * query feeds `BellyWall`, and both an open place there and the footer button call `ask`, which
 * stores the week and opens the source sheet. The choice made in the sheet goes to `add`, which
 * dates the photo and hands it to `useAddPhotos`.
 */
import { useState } from 'react';

import { useLiveQuery } from '@/data/diary/live-query';
import { dueDateOf, gestationalAge, pregnancyNow } from '@/data/pregnancy/pregnancy-calendar';
import { readSeries, type SeriesItem } from '@/data/records/photo-series';
import { useTranslation } from '@/i18n/i18n';
import type { PregnancyProfile } from '@/pregnancy/record/pregnancy-profile';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { EmptyBlock } from '@/ui/kit/empty-block';
import { SkeletonCards } from '@/ui/kit/skeleton-cards';
import { useMinute } from '@/ui/kit/use-minute';

import { SourceSheet } from '../adding/source-sheet';
import { type PhotoSource, useAddPhotos } from '../adding/use-add-photos';
import { PER_LINE } from '../wall/clothesline';
import { Wall, WallLines, WallSky } from '../wall/wall';
import { bellyPhotoDate, bellyWeeks, EARLIEST_BELLY_WEEK, FIRST_BELLY_WEEK } from './belly-weeks';

export function BellyPage({ baby }: { baby: PregnancyProfile }) {
  const { t } = useTranslation();
  const addPhotos = useAddPhotos();
  const weeks = useLiveQuery((db) => readSeries(db, baby.id, 'week'), [baby.id]);
  // The week outlives the closing of the sheet, since `onClose` changes only `visible`. The title
  // thus stays the same while the sheet goes away, and `add` still knows its week.
  const [{ week, visible }, setSheet] = useState({ week: 0, visible: false });

  const due = dueDateOf(baby.pregnancy);
  // `useMinute` renders the page anew as time passes, so an open page moves on to the next week by
  // itself.
  const now = pregnancyNow(baby.pregnancy, new Date(useMinute()));
  const current = gestationalAge(due, now).currentWeek;
  // Undefined while the weeks load, which keeps the footer empty. Afterwards the button shows if
  // the current week has neither a cover nor a photo still to come.
  const wanted =
    current >= EARLIEST_BELLY_WEEK &&
    weeks?.every(({ n, cover, coming }) => n !== current || !(cover || coming));
  const ask = (asked: number) => setSheet({ week: asked, visible: true });

  function add(source: PhotoSource) {
    // Reads the clock at the moment of the choice, as a photo of the current week is dated with
    // exactly this time.
    const startedAt = bellyPhotoDate(due, week, current, pregnancyNow(baby.pregnancy));
    addPhotos(source, {
      babyId: baby.id,
      series: 'week',
      n: week,
      count: 0,
      fresh: { kind: 'pregnancy', data: { type: 'belly', week }, startedAt },
      savedText: t('pregnancy.belly.saved', { week }),
      undoable: true,
    });
  }

  return (
    <ModalScreen
      title={t('pregnancy.belly.title')}
      help={t('pregnancy.belly.help')}
      backdrop={<WallSky />}
      writes="footer"
      footer={
        wanted && (
          <ChunkyButton
            label={t('pregnancy.belly.addCurrent', { week: current })}
            onPress={() => ask(current)}
          />
        )
      }
    >
      {weeks ? <BellyWall weeks={weeks} current={current} onAdd={ask} /> : <SkeletonCards />}
      <SourceSheet
        visible={visible}
        title={t('pregnancy.belly.week', { week })}
        onClose={() => setSheet({ week, visible: false })}
        onChoose={add}
      />
    </ModalScreen>
  );
}

interface BellyWallProps {
  weeks: readonly SeriesItem[];
  current: number;
  onAdd: (week: number) => void;
}

function BellyWall({ weeks, current, onAdd }: BellyWallProps) {
  const { t } = useTranslation();
  // Only a cover counts as filled; a week whose photo is still coming doesn't.
  const filled = weeks.flatMap(({ n, cover }) => (cover ? n : []));
  const { open, soon } = bellyWeeks(current, PER_LINE, filled);

  // Happens before week 8 without early photos. In week 6 a photo of week 5 is enough to open the
  // wall.
  if (open.length === 0) {
    const message = t('pregnancy.belly.tooSoon', { week: FIRST_BELLY_WEEK });
    return <EmptyBlock fill icon="camera" title={t('pregnancy.belly.tooSoonTitle')} message={message} />;
  }
  // Counts within `open`, so a photo of a week after the current one adds nothing to the progress.
  const count = open.filter((week) => filled.includes(week)).length;
  return (
    <Wall caption={t('pregnancy.belly.progress', { count })}>
      <WallLines
        shown={[...open, ...soon]}
        items={weeks}
        current={current}
        reached={current}
        printOf={(week) => ({ label: t('pregnancy.belly.week', { week }) })}
        onAdd={onAdd}
      />
    </Wall>
  );
}
