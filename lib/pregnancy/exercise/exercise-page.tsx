/*
 * Lets a workout be logged and shows the week's card, a choice of activity, the duration, the
 * trimester's advice and the latest workouts. Activity and minutes live in ExercisePage until they
 * are saved; what was logged comes from usePregnancyEntries and feeds both the week card and the
 * recent list. Saving runs from the footer button through useSavePress to `log`, which checks the
 * minutes and hands addLog to `save`. Until the entries are read, skeletons stand in and there is
 * no save button.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { dueDateOf, gestationalAge, pregnancyNow } from '@/data/pregnancy/pregnancy-calendar';
import { calendarText } from '@/data/time/calendar-text';
import { MINUTE } from '@/data/time/dates';
import { textOfCode, useTranslation } from '@/i18n/i18n';
import { FieldGroup } from '@/ui/form/field-group';
import { ToggleTile } from '@/ui/form/toggle-tile';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { SourceNote } from '@/ui/frame/source-note';
import { useErrorGuide } from '@/ui/frame/use-error-guide';
import { useSavePress } from '@/ui/frame/use-save-press';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { RowText } from '@/ui/kit/row-text';
import { SkeletonCards } from '@/ui/kit/skeleton-cards';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';

import { addLog } from '../entries/add-log';
import { LogList } from '../entries/log-list';
import { ofType, type PregnancyEntry, usePregnancyEntries } from '../entries/pregnancy-entries';
import type { PregnancyProfile } from '../record/pregnancy-profile';
import { usePregnancyWrite } from '../record/use-pregnancy-write';
import { CheckedAmount } from '../tools/checked-amount';
import { TileRows } from '../tools/tile-rows';
import { EXERCISE_ACTIVITIES, LONGEST_HOURS } from './exercise';
import { ExerciseAdvice } from './exercise-advice';
import { ExerciseWeekCard } from './exercise-week-card';

const USUAL_MINUTES = 30;
/**
 * Cuts the recent list alone: the week card gets all workouts, or its sums could miss some.
 */
const WORKOUTS_SHOWN = 10;
const TILE_HEIGHT = 96;

export function ExercisePage({ baby: { id, pregnancy } }: { baby: PregnancyProfile }) {
  const { t } = useTranslation();
  const { save } = usePregnancyWrite(id);
  const guide = useErrorGuide();
  const press = useSavePress();
  const now = new Date(useMinute());
  // Undefined while it is read, which differs from an empty list: the page waits for the first and
  // shows the form for the second.
  const entries = usePregnancyEntries(id, pregnancy.dueDate);
  // Must be a key of EXERCISE_ACTIVITIES, or no tile would start selected.
  const [activity, setActivity] = useState('walk');
  const [minutes, setMinutes] = useState(USUAL_MINUTES);

  const workouts = ofType(entries ?? [], 'exercise');
  const { trimester } = gestationalAge(dueDateOf(pregnancy), pregnancyNow(pregnancy, now));
  // The limit is in hours, the field in minutes: 24 * 60 is 1440, so 1440 still passes and 1445,
  // one step on, shows the error.
  const tooLong = minutes > LONGEST_HOURS * 60;

  // Too long a workout leads to the field's error; zero or less ends silently. Both return before
  // `save` is reached.
  async function log() {
    if (tooLong) return void guide.leadToError();
    if (minutes <= 0) return;
    // Whole minutes are stored: 32.4 becomes 32. `as const` keeps the type the literal 'exercise'
    // rather than any string.
    const data = { type: 'exercise', activity, minutes: Math.round(minutes) } as const;
    return save((db) => addLog(db, id, data, minutes * MINUTE), t('pregnancy.exercise.saved'));
  }

  return (
    <ModalScreen
      title={t('pregnancy.exercise.title')}
      writes="footer"
      guide={guide}
      footer={entries && <ChunkyButton label={t('common.save')} onPress={() => press(log)} />}
    >
      {entries ? (
        <>
          <ExerciseWeekCard workouts={workouts} now={now} />
          <Activities value={activity} onChange={setActivity} />
          <FieldGroup>
            <CheckedAmount
              label={t('pregnancy.exercise.duration')}
              unit="min"
              step={5}
              value={minutes}
              onChange={setMinutes}
              error={tooLong ? t('pregnancy.errors.exercise', { max: LONGEST_HOURS }) : null}
            />
          </FieldGroup>
          <ExerciseAdvice trimester={trimester} />
          {workouts.length > 0 && <Recent babyId={id} workouts={workouts.slice(0, WORKOUTS_SHOWN)} />}
          <SourceNote text={t('pregnancy.exercise.source')} />
        </>
      ) : (
        <SkeletonCards />
      )}
    </ModalScreen>
  );
}

/**
 * Holds no choice itself: the page owns the key, and a press only reports the new one.
 */
function Activities({ value, onChange }: { value: string; onChange: (activity: string) => void }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  return (
    <View style={{ gap: space.sm }}>
      <AppText variant="label">{t('pregnancy.exercise.what')}</AppText>
      <TileRows columns={3}>
        {EXERCISE_ACTIVITIES.map(({ key, icon }) => (
          <ToggleTile
            key={key}
            label={t(`pregnancy.exercise.activities.${key}`)}
            icon={icon}
            palette={colors.activity.pregnancy}
            height={TILE_HEIGHT}
            selected={key === value}
            onPress={() => onChange(key)}
          />
        ))}
      </TileRows>
    </View>
  );
}

/**
 * A stored activity is looked up in EXERCISE_ACTIVITIES for its icon; one that isn't there gets
 * the 'exercise' icon instead of breaking the row.
 */
function Recent({ babyId, workouts }: { babyId: string; workouts: PregnancyEntry<'exercise'>[] }) {
  const { t, language } = useTranslation();
  const { colors, space } = useTheme();
  return (
    <View style={{ gap: space.sm }}>
      <AppText variant="label">{t('pregnancy.exercise.recent')}</AppText>
      <LogList babyId={babyId} entries={workouts}>
        {({ data: { activity, minutes }, startedAt }) => (
          <>
            <IconBubble
              name={EXERCISE_ACTIVITIES.find(({ key }) => key === activity)?.icon ?? 'exercise'}
              palette={colors.activity.pregnancy}
              size="sm"
            />
            <RowText
              title={textOfCode(t, 'pregnancy.exercise.activities', activity)}
              hint={calendarText(startedAt, 'shortDate', language)}
            />
            <AppText variant="bodyBold" muted>{`${minutes} min`}</AppText>
          </>
        )}
      </LogList>
    </View>
  );
}
