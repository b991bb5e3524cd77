/*
 * Suggests play ideas for the baby's age, with chips to look at other stages. What was played
 * today comes from the diary as a live query and goes to each card, so the cards follow new
 * entries.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { useBaby } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import { listEntriesBetween } from '@/data/records/entries';
import { addDays, ageParts, startOfDay } from '@/data/time/dates';
import { PlayCard } from '@/health/play/play-card';
import { stageFor, STIMULATION_STAGES } from '@/health/play/play-stages';
import { StageChips } from '@/health/play/stage-chips';
import { useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { SourceNote } from '@/ui/frame/source-note';
import { GroupTitle } from '@/ui/kit/titled';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';

export default function PlayScreen() {
  const { t } = useTranslation();
  const { space } = useTheme();
  const baby = useBaby();
  // Cut to the start of the day, so the minute's tick leaves the query's key unchanged until
  // midnight, when a new day is read.
  const today = startOfDay(new Date(useMinute()));
  const [picked, setPicked] = useState<number | null>(null);
  const playedToday = useLiveQuery(
    async (db) => {
      const routines = await listEntriesBetween(db, baby.id, today, addDays(today, 1), ['routine']);
      // Of a play routine only the note is kept; it is all the cards get to tell which idea was
      // played.
      return routines.filter(({ data }) => data.routine === 'play').map(({ note }) => note);
    },
    [baby.id, today.getTime()],
  );
  if (!playedToday) return null;

  const ofAge = stageFor(ageParts(baby.birthDate, today).months);
  // Null means nothing picked, so the stage follows the age as it grows. With ?? a picked stage 0
  // still counts as a choice.
  const shown = picked ?? ofAge;
  return (
    <ModalScreen title={t('play.title')} help={t('play.help')} writes="inline">
      <StageChips stages={STIMULATION_STAGES} ofAge={ofAge} shown={shown} onPick={setPicked} />
      <View style={{ gap: space.md }}>
        {shown === ofAge && <GroupTitle title={t('play.forAge')} />}
        {STIMULATION_STAGES[shown]?.ideas.map((idea) => (
          <PlayCard key={idea.key} babyId={baby.id} idea={idea} playedToday={playedToday} />
        ))}
      </View>
      <SourceNote text={t('play.sourceShort')} />
    </ModalScreen>
  );
}
