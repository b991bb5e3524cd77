/*
 * Lists the tools of a pregnancy in titled sections, followed by the belly photos under memories.
 * The latest weight, formatted by the user's settings, goes into toolSections together with the
 * pregnancy and the time, and the rows come back from there. The first row of each section is
 * drawn large, so their order decides which tool stands out.
 */
import { useLiveQuery } from '@/data/diary/live-query';
import type { Baby, PregnancyRecord } from '@/data/records/baby';
import { photoSeries } from '@/data/records/photo-series';
import { listBabyPhotos } from '@/data/records/photos';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { ColorRow } from '@/ui/kit/color-row';
import { Titled } from '@/ui/kit/titled';
import { useMinute } from '@/ui/kit/use-minute';
import { Feature } from '@/ui/tiles/feature';
import { PhotoStrip } from '@/ui/tiles/photo-strip';

import { ofType, untilBirth, usePregnancyEntries } from '../entries/pregnancy-entries';
import { FeaturedRow } from './featured-row';
import { toolSections } from './tool-rows';

/** The ways to all tools of a pregnancy, before the birth and after it. */
export function PregnancySections({ baby, pregnancy }: { baby: Baby; pregnancy: PregnancyRecord }) {
  const { t } = useTranslation();
  const settings = useSettings();
  const now = new Date(useMinute());
  // What hasn't loaded yet counts as empty: the tools show at once, without a weight, and the
  // strip has no photos.
  const entries = usePregnancyEntries(baby.id, pregnancy.dueDate) ?? [];
  const photos = useLiveQuery((db) => listBabyPhotos(db, baby.id), [baby.id]) ?? [];
  // The first is the newest, as entries come newest first. Without a weighing it is undefined, and
  // so is weight.
  const [weighing] = ofType(untilBirth(entries, pregnancy), 'weight');
  // The entry holds kilograms and the formatter is given a thousand times that: 62.5 goes in as
  // 62500.
  const weight = weighing && settings.weight.format(weighing.data.kg * 1000);
  // Series without a cover drop out, so the count below matches the names in the strip.
  const bellies = photoSeries(entries, photos).flatMap(({ cover }) => cover ?? []);

  return (
    <>
      {toolSections({ pregnancy, weight, now }, t).map(({ title, rows }) => (
        <Titled key={title} title={title}>
          {rows.map((row, index) =>
            index === 0 ? <FeaturedRow key={row.title} {...row} /> : <ColorRow key={row.title} {...row} />,
          )}
        </Titled>
      ))}
      <Titled title={t('baby.memories')}>
        <Feature
          kind="firsts"
          icon="camera"
          title={t('pregnancy.belly.title')}
          subtitle={
            bellies.length > 0
              ? t('pregnancy.tab.bellyCount', { count: bellies.length })
              : t('mosaic.albumEmpty')
          }
          href="/pregnancy/belly"
        >
          <PhotoStrip names={bellies} fill />
        </Feature>
      </Titled>
    </>
  );
}
