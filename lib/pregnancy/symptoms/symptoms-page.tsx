/*
 * Records how the user feels and lists what was recorded before. The mood and symptoms being
 * entered live in this page's state, and the two fields only report changes to it; log writes them
 * as one entry and then empties the form. The stored entries come from usePregnancyEntries, and
 * the same logs feed the low-mood notice and the list. Until they have loaded, a skeleton stands
 * in for the fields.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { calendarText } from '@/data/time/calendar-text';
import { toggleItem } from '@/data/values/with-item';
import { textOfCode, useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { useSavePress } from '@/ui/frame/use-save-press';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { SkeletonCards } from '@/ui/kit/skeleton-cards';
import { useMinute } from '@/ui/kit/use-minute';

import { NoticeCard } from '../calm/notice-card';
import { addLog } from '../entries/add-log';
import { LogList } from '../entries/log-list';
import { ofType, type PregnancyEntry, usePregnancyEntries } from '../entries/pregnancy-entries';
import type { PregnancyProfile } from '../record/pregnancy-profile';
import { usePregnancyWrite } from '../record/use-pregnancy-write';
import { useTopOfPage } from '../tools/use-top-of-page';
import { MoodField } from './mood-field';
import { staysLow, type Symptom } from './symptoms';
import { SymptomsField } from './symptoms-field';

/**
 * Limits the list alone; staysLow gets all the logs.
 */
const LOGS_SHOWN = 20;

export function SymptomsPage({ baby }: { baby: PregnancyProfile }) {
  const { t } = useTranslation();
  const { save } = usePregnancyWrite(baby.id);
  const press = useSavePress();
  const entries = usePregnancyEntries(baby.id, baby.pregnancy.dueDate);
  const [mood, setMood] = useState<number>();
  const [symptoms, setSymptoms] = useState<Symptom[]>([]);
  const now = new Date(useMinute());
  // While entries is still undefined, the empty list lets the code below go without a check.
  const logs = ofType(entries ?? [], 'symptoms');
  // After "Save", whom to call is in sight.
  const [saves, setSaves] = useState(0);
  // A count, not a flag, so that a second save changes the value as well.
  const guide = useTopOfPage(saves);

  function log() {
    return save(async (db) => {
      // The mood may be undefined or the symptoms empty, but not both: the button is disabled
      // then.
      const undo = await addLog(db, baby.id, { type: 'symptoms', symptoms, mood });
      // Only now: what couldn't be stored stays in the form.
      setMood(undefined);
      // With the mood gone too, this disables the button again until something new is chosen.
      setSymptoms([]);
      setSaves((before) => before + 1);
      return undo;
    }, t('pregnancy.symptoms.saved'));
  }

  return (
    <ModalScreen
      title={t('pregnancy.symptoms.title')}
      help={t('pregnancy.symptoms.help')}
      writes="footer"
      guide={guide}
      footer={
        <ChunkyButton
          label={t('common.save')}
          disabled={mood === undefined && symptoms.length === 0}
          onPress={() => press(log)}
        />
      }
    >
      {entries ? (
        <>
          <AppText variant="caption">{t('pregnancy.symptoms.alarmHint')}</AppText>
          {staysLow(logs, now) && <NoticeCard icon="partner" text={t('pregnancy.symptoms.lowMood')} />}
          <MoodField value={mood} onChange={setMood} />
          <SymptomsField
            chosen={symptoms}
            onToggle={(symptom) => setSymptoms((others) => toggleItem(others, symptom))}
          />
          <LogList babyId={baby.id} entries={logs.slice(0, LOGS_SHOWN)}>
            {(entry) => <Log entry={entry} />}
          </LogList>
        </>
      ) : (
        <SkeletonCards />
      )}
    </ModalScreen>
  );
}

function Log({ entry: { data, startedAt } }: { entry: PregnancyEntry<'symptoms'> }) {
  const { t, language } = useTranslation();
  // A log may hold symptoms without a mood. filter(Boolean) below drops an empty text, so no
  // separator is left at the start of the line.
  const mood = textOfCode(t, 'pregnancy.symptoms.moods', `m${data.mood}`, '');
  const symptoms = data.symptoms.map((symptom) => textOfCode(t, 'pregnancy.symptoms.items', symptom));
  return (
    <View style={styles.texts}>
      <AppText variant="caption" muted>
        {calendarText(startedAt, 'shortDate', language)}
      </AppText>
      <AppText variant="bodyBold">{[mood, ...symptoms].filter(Boolean).join(' · ')}</AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1 },
});
