/*
 * Shows the brushing of today and of the week, the toothpaste and the next dentist visit, and
 * offers to log the current slot. One live query feeds these parts with routine and health entries
 * together. The time is renewed by the minute, so the slot and the day move on while the screen is
 * open.
 */
import { useBaby } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import { listEntriesBetween, listEntriesOfKinds } from '@/data/records/entries';
import { addDays, startOfDay } from '@/data/time/dates';
import { brushingsOfDay, brushSlot, type BrushSlot, WEEK_DAYS } from '@/health/teeth/brushing';
import { BrushingToday } from '@/health/teeth/brushing-today';
import { BrushingWeek } from '@/health/teeth/brushing-week';
import { NextDentistRow } from '@/health/teeth/next-dentist-row';
import { ToothpasteCard } from '@/health/teeth/toothpaste-card';
import { useLogBrushing } from '@/health/teeth/use-log-brushing';
import { useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { SourceNote } from '@/ui/frame/source-note';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { useMinute } from '@/ui/kit/use-minute';

export default function BrushingScreen() {
  const { t } = useTranslation();
  const baby = useBaby();
  const now = new Date(useMinute());
  const today = startOfDay(now);
  // The week includes today, hence the 1 in the range: with a `WEEK_DAYS` of 7, on the 10th it
  // goes from the start of the 4th to the start of the 11th. Health entries are read without a
  // range. `today` is a new object on each render, so the dependency is its number.
  const entries = useLiveQuery(
    async (db) => [
      ...(await listEntriesBetween(db, baby.id, addDays(today, 1 - WEEK_DAYS), addDays(today, 1), [
        'routine',
      ])),
      ...(await listEntriesOfKinds(db, baby.id, ['health'])),
    ],
    [baby.id, today.getTime()],
  );
  if (!entries) return null;

  const slot = brushSlot(now);
  const brushings = brushingsOfDay(entries, today);
  // The button is there only while the current slot has no brushing. It returns when the clock
  // reaches another slot without one.
  return (
    <ModalScreen
      title={t('dental.title')}
      help={t('dental.help')}
      writes="form"
      footer={!brushings[slot] && <LogButton babyId={baby.id} slot={slot} />}
    >
      <BrushingToday babyId={baby.id} now={now} brushings={brushings} />
      <BrushingWeek entries={entries} now={now} />
      <ToothpasteCard birthDate={baby.birthDate} now={now} />
      <NextDentistRow birthDate={baby.birthDate} entries={entries} now={now} />
      <SourceNote text={t('dental.source')} />
    </ModalScreen>
  );
}

/**
 * A component of its own, because the slot is known only after the early return above, where a
 * hook may no longer be called.
 */
function LogButton({ babyId, slot }: { babyId: string; slot: BrushSlot }) {
  const { t } = useTranslation();
  const log = useLogBrushing(babyId, slot);
  return <ChunkyButton label={t(slot === 'night' ? 'dental.logNight' : 'dental.logMorning')} onPress={log} />;
}
