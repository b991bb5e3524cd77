import { useLiveQuery } from '@/data/diary/live-query';
import type { Entry } from '@/data/entry/entry';
import { hasPregnancy } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import { listBabyPhotos } from '@/data/records/photos';
import { useTranslation } from '@/i18n/i18n';
import { ColorRow } from '@/ui/kit/color-row';
import { Titled } from '@/ui/kit/titled';
import { Feature } from '@/ui/tiles/feature';
import { PhotoStrip } from '@/ui/tiles/photo-strip';

import { monthlySubtitle, monthPhotos } from './child-summary';

interface MemoryTilesProps {
  baby: Baby;
  firsts: readonly Entry<'firsts'>[];
  now: Date;
}

export function MemoryTiles({ baby, firsts, now }: MemoryTilesProps) {
  const { t } = useTranslation();
  const photos = useLiveQuery((db) => listBabyPhotos(db, baby.id), [baby.id]) ?? [];
  const ofMonths = monthPhotos(baby.birthDate, firsts, photos, now);
  return (
    <Titled title={t('baby.memories')}>
      <Feature
        kind="firsts"
        icon="camera"
        title={t('monthly.title')}
        subtitle={monthlySubtitle(baby.birthDate, firsts, now, t)}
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
