/*
 * Shows the wall of monthly photos and opens the picker for a slot, from the wall or from the
 * footer. Both ways go through add, which looks the slot up in the live series, so the footer's
 * offer goes away once the current slot is filled.
 */
import { useBaby } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import { readSeries } from '@/data/records/photo-series';
import { useTranslation } from '@/i18n/i18n';
import { currentSlot, type MonthlySlot, monthlySlots, slotText } from '@/photos/monthly/monthly-slots';
import { MonthlyWall } from '@/photos/monthly/monthly-wall';
import { useMonthlyPicker } from '@/photos/monthly/use-monthly-picker';
import { WallSky } from '@/photos/wall/wall';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { openScreen } from '@/ui/kit/open-screen';
import { useMinute } from '@/ui/kit/use-minute';

export default function MonthlyScreen() {
  const { t } = useTranslation();
  const baby = useBaby();
  const picker = useMonthlyPicker();
  const now = new Date(useMinute());
  const months = useLiveQuery((db) => readSeries(db, baby.id, 'month'), [baby.id]);
  if (!months) return null;

  const itemOf = (slot: MonthlySlot) => months.find(({ n }) => n === slot);
  const add = (month: MonthlySlot) => {
    // A slot without an item gives no entryId and a count of 0; one with two photos coming passes
    // on its entryId and 2.
    const { entryId, coming = 0 } = itemOf(month) ?? {};
    picker.open({ baby, month, entryId, count: coming });
  };

  const current = currentSlot(baby.birthDate, now);
  // A cover or photos on their way both count as filled. With no slot at all yet, the button leads
  // to the celebration of day 0 instead; otherwise the footer stays empty.
  const footer =
    current !== null && !itemOf(current)?.cover && !itemOf(current)?.coming ? (
      <ChunkyButton label={t(...slotText('addCurrent', current))} onPress={() => add(current)} />
    ) : (
      monthlySlots(baby.birthDate, now).length === 0 && (
        <ChunkyButton
          variant="secondary"
          label={t('monthly.firstDay')}
          onPress={() => openScreen({ pathname: '/celebrate', params: { kind: 'days', value: '0' } })}
        />
      )
    );

  return (
    <ModalScreen title={t('monthly.title')} help={t('monthly.help')} backdrop={<WallSky />} footer={footer}>
      <MonthlyWall baby={baby} months={months} now={now} onAdd={add} />
      {picker.sheet}
    </ModalScreen>
  );
}
