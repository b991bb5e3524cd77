/*
 * Shows the memories group of the child's tab: the monthly photos, the album and, where the baby's
 * record holds a pregnancy, the memories of that time. Two live queries supply the album photos
 * and the month series. The series then feeds both the subtitle and the strip of the first tile,
 * each through a function of child-summary.
 */
import { useLiveQuery } from '@/data/diary/live-query';
import { hasPregnancy } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import { readSeries } from '@/data/records/photo-series';
import { listBabyPhotos } from '@/data/records/photos';
import { useTranslation } from '@/i18n/i18n';
import { ColorRow } from '@/ui/kit/color-row';
import { Titled } from '@/ui/kit/titled';
import { Feature } from '@/ui/tiles/feature';
import { PhotoStrip } from '@/ui/tiles/photo-strip';

import { monthlySubtitle, monthPhotos } from './child-summary';

interface MemoryTilesProps {
  baby: Baby;
  now: Date;
}

export function MemoryTiles({ baby, now }: MemoryTilesProps) {
  const { t } = useTranslation();
  // The query gives undefined until its first answer; the empty list stands in, so the tile starts
  // with the text of an empty album and without a strip.
  const photos = useLiveQuery((db) => listBabyPhotos(db, baby.id), [baby.id]) ?? [];
  const months = useLiveQuery((db) => readSeries(db, baby.id, 'month'), [baby.id]) ?? [];
  // Holds one place for each open slot, null where there is no cover, so the strip keeps the gaps.
  // It is drawn as soon as one place has a cover: [null, 'a.jpg', null] shows it, [null, null]
  // does not.
  const ofMonths = monthPhotos(baby.birthDate, months, now);
  return (
    <Titled title={t('baby.memories')}>
      <Feature
        kind="firsts"
        icon="camera"
        title={t('monthly.title')}
        subtitle={monthlySubtitle(baby.birthDate, months, now, t)}
        subtitleLines={2}
        href="/monthly"
      >
        {ofMonths.some(Boolean) && <PhotoStrip names={ofMonths} fill />}
      </Feature>
      <Feature
        kind="growth"
        icon="gallery"
        title={t('album.title')}
        subtitle={
          photos.length > 0 ? t('mosaic.albumCount', { count: photos.length }) : t('mosaic.albumEmpty')
        }
        href="/album"
      >
        {photos.length > 0 && <PhotoStrip names={photos.map(({ localName }) => localName)} fill />}
      </Feature>
      {hasPregnancy(baby.pregnancy) && (
        <ColorRow
          kind="sleep"
          icon="pregnancy"
          title={t('pregnancy.memories.title')}
          hint={t('pregnancy.memories.hint')}
          href="/pregnancy/memories"
        />
      )}
    </Titled>
  );
}
