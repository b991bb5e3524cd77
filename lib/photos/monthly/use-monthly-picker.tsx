/*
 * Lets the user choose a source and a date for the photos of one slot. `open` stores the target
 * and shows the sheet, a choice in the sheet calls `add`, and that hands the target to `addPhotos`
 * with texts made from the slot.
 */
import { useState } from 'react';

import type { Baby } from '@/data/records/baby';
import { useTranslation } from '@/i18n/i18n';
import { DateField } from '@/ui/form/date-field';
import { AppText } from '@/ui/kit/app-text';

import { SourceSheet } from '../adding/source-sheet';
import { type PhotoSource, useAddPhotos } from '../adding/use-add-photos';
import { MONTHLY_PHOTOS_MAX, monthlyPhotoDate, type MonthlySlot, slotText } from './monthly-slots';

/**
 * `count` is the number of photos the slot already has: with 4 of them, the sheet says that 6 are
 * left. Without an `entryId`, the user can also pick a date.
 */
export interface PickerTarget {
  baby: Baby;
  month: MonthlySlot;
  entryId?: string;
  count: number;
}

/** Adds photos to a month. The screen places the `sheet` once. */
export function useMonthlyPicker() {
  const { t } = useTranslation();
  const addPhotos = useAddPhotos();
  const [visible, setVisible] = useState(false);
  // Stays while the sheet slides out.
  const [target, setTarget] = useState<PickerTarget & { date: Date }>();

  // The date starts afresh with each opening: the slot's own day, or now if that day is still
  // ahead.
  function open(wanted: PickerTarget) {
    setTarget({ ...wanted, date: monthlyPhotoDate(wanted.baby.birthDate, wanted.month, false) });
    setVisible(true);
  }

  // Before the first `open` there is no slot to name, so there is no sheet.
  if (!target) return { open, sheet: null };
  const { baby, month, entryId, count, date } = target;

  function add(source: PhotoSource) {
    addPhotos(source, {
      babyId: baby.id,
      series: 'month',
      n: month,
      entryId,
      count,
      fresh: { kind: 'firsts', data: { title: t(...slotText('entryTitle', month)), month }, startedAt: date },
      savedText: t(...slotText('saved', month)),
    });
  }

  // Closing clears `visible` alone, so title and date stay put during the slide.
  const sheet = (
    <SourceSheet
      visible={visible}
      title={t(...slotText('month', month))}
      onClose={() => setVisible(false)}
      onChoose={add}
    >
      {!entryId && (
        <DateField
          label={t('monthly.photoDate')}
          value={date}
          minimumDate={baby.birthDate}
          onChange={(picked) => setTarget({ ...target, date: picked })}
        />
      )}
      {count > 0 && <AppText muted>{t('monthly.photosLeft', { count: MONTHLY_PHOTOS_MAX - count })}</AppText>}
    </SourceSheet>
  );
  return { open, sheet };
}
