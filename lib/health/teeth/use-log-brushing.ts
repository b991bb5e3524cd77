/*
 * Gives back a handler that logs a brushing of teeth for the morning or the night. The time is
 * worked out at the tap, so a screen left open past midnight still logs for the right day.
 */
import { useOneTapLog } from '@/editor/use-one-tap-log';
import { useTranslation } from '@/i18n/i18n';

import { brushingTime, type BrushSlot } from './brushing';

/** Opens the brushing instead, where one is `logged` already. */
export function useLogBrushing(babyId: string, slot: BrushSlot, logged?: { id: string }): () => void {
  const { t } = useTranslation();
  const tap = useOneTapLog(babyId, logged);
  return () =>
    tap(
      { kind: 'routine', data: { routine: 'teeth' }, at: brushingTime(slot, new Date()) },
      t('dental.saved', { slot: t(slot === 'night' ? 'dental.slotNight' : 'dental.slotMorning') }),
    );
}
