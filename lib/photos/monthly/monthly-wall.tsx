/*
 * Shows a baby's monthly photos as a wall of prints, in up to three sections. The slots that `now`
 * has reached decide everything: without one there is an empty block, otherwise they give the
 * caption, the sections and the state passed on to the lines. A tap on a slot goes back to the
 * caller through `onAdd`.
 */
import { Fragment } from 'react';

import type { Baby } from '@/data/records/baby';
import type { SeriesItem } from '@/data/records/photo-series';
import { useTranslation } from '@/i18n/i18n';
import { Bunting } from '@/studio/bunting/bunting';
import { AppText } from '@/ui/kit/app-text';
import { EmptyBlock } from '@/ui/kit/empty-block';
import { useTheme } from '@/ui/theme/theme-context';

import { useWallSize } from '../wall/use-wall-size';
import { Wall, WallLines } from '../wall/wall';
import { monthlySections } from './monthly-sections';
import {
  currentSlot,
  isBirthdaySlot,
  MONTHLY_MAX,
  type MonthlySlot,
  monthlySlots,
  slotText,
} from './monthly-slots';

interface MonthlyWallProps {
  baby: Baby;
  months: readonly SeriesItem[];
  now: Date;
  onAdd: (slot: MonthlySlot) => void;
}

export function MonthlyWall({ baby, months, now, onAdd }: MonthlyWallProps) {
  const { t } = useTranslation();
  const { colors, gallery } = useTheme();
  const { k } = useWallSize();

  // The last open slot, which differs from `current` in the gap after month 24: there `reached`
  // stays 24 while `current` is null.
  const reached = monthlySlots(baby.birthDate, now).at(-1);
  if (reached === undefined) {
    return <EmptyBlock fill icon="camera" title={t('monthly.tooSoonTitle')} message={t('monthly.tooSoon')} />;
  }

  const current = currentSlot(baby.birthDate, now);
  const sections = monthlySections(baby.birthDate, now);
  // While a month is to be filled, the caption names that month. From the gap before the third
  // birthday on, it counts the items that have a cover, up to `reached`.
  const caption =
    current !== null && current <= MONTHLY_MAX
      ? t('monthly.progressMonths', { count: current })
      : t('monthly.progress', { count: months.filter(({ n, cover }) => cover && n <= reached).length });

  // Birthday prints get a peg and a frame in the theme's accent.
  const { highlight } = colors.meaning;
  const printOf = (slot: MonthlySlot) => ({
    label: t(...slotText('month', slot)),
    ...(isBirthdaySlot(slot) && { pegColor: highlight[gallery.accent], frameColor: highlight.soft }),
  });

  return (
    <Wall title={t('monthly.growing', { name: baby.name })} caption={caption}>
      {sections.map(({ id, slots }, index) => (
        <Fragment key={id}>
          {index > 0 && <Bunting flags={6} k={k} offset={2 * index} />}
          {sections.length > 1 && (
            <AppText variant="bodyBold" role="heading">
              {t(`monthly.${id}`)}
            </AppText>
          )}
          <WallLines
            shown={slots}
            items={months}
            current={current}
            reached={reached}
            printOf={printOf}
            onAdd={onAdd}
          />
        </Fragment>
      ))}
    </Wall>
  );
}
