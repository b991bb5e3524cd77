/*
 * Shows the schedule of health visits and lets them be ticked off. The outer component loads the
 * health history, and the inner one builds the schedule from it, the birth date, the time and the
 * vaccine country. The next visit is picked from that same schedule, and both the card and the
 * timeline get it.
 */
import { useBaby, useData } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import type { Entry } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import { listEntriesOfKinds } from '@/data/records/entries';
import { NextVisitCard } from '@/health/calendar/next-visit-card';
import { buildSchedule, nextItem } from '@/health/calendar/schedule';
import { ScheduleTimeline } from '@/health/calendar/schedule-timeline';
import { useTickOff } from '@/health/calendar/use-tick-off';
import { VisitDayPicker } from '@/health/calendar/visit-day-picker';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { SourceNote } from '@/ui/frame/source-note';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { openScreen } from '@/ui/kit/open-screen';
import { useMinute } from '@/ui/kit/use-minute';

export default function CheckupsScreen() {
  const baby = useBaby();
  const history = useLiveQuery((db) => listEntriesOfKinds(db, baby.id, ['health']), [baby.id]);
  // The inner component mounts only when the history is there, so an empty history means no
  // entries and not a query that is still running.
  return history ? <Checkups baby={baby} history={history} /> : null;
}

function Checkups({ baby, history }: { baby: Baby; history: readonly Entry[] }) {
  const { t } = useTranslation();
  const { readOnly } = useData();
  const { vaccineCountry } = useSettings();
  const now = useMinute();
  // One hook serves two places: the timeline calls `tickOff`, while `asked` and `answer` belong to
  // the day picker.
  const { tickOff, asked, answer } = useTickOff(baby);
  const schedule = buildSchedule(baby.birthDate, history, now, vaccineCountry);
  const next = nextItem(schedule, history, now);

  // The note on sources follows the vaccine country: ES uses the plain key, and any other has its
  // code added to it. A country that is added therefore needs a text of its own under such a key.
  return (
    <ModalScreen
      title={t('checkups.title')}
      help={t('checkups.intro')}
      writes="inline"
      footer={
        !readOnly && (
          <ChunkyButton
            variant="secondary"
            label={t('appointment.fromMessage')}
            onPress={() => openScreen('/appointment')}
          />
        )
      }
    >
      {next && <NextVisitCard item={next} />}
      <ScheduleTimeline schedule={schedule} next={next} onPress={tickOff} />
      <SourceNote
        text={t(vaccineCountry === 'ES' ? 'checkups.source' : `checkups.source${vaccineCountry}`)}
      />
      <VisitDayPicker visit={asked} onAnswer={answer} />
    </ModalScreen>
  );
}
