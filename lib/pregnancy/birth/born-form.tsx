/*
 * Takes the time of birth and the details of each newborn, and saves them as a birth. The fields
 * edit one list of newborns in state, each by its index. Saving checks the time and the named
 * newborns, and tells once about measures that would be lost for want of a name. Then
 * `useAnnounce` writes the birth, opens the greeting and offers to undo. When a check fails, the
 * form leads to the error instead.
 */
import { router } from 'expo-router';
import { useState } from 'react';

import { useData } from '@/data/diary/data-context';
import { dueDateOf, weeksAtBirth } from '@/data/pregnancy/pregnancy-calendar';
import { addDaysTo } from '@/data/time/calendar-day';
import { PRETERM_WEEKS } from '@/food/baby-age';
import { useTranslation } from '@/i18n/i18n';
import { FieldGroup } from '@/ui/form/field-group';
import { TimeField } from '@/ui/form/time-field';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { useLeave } from '@/ui/frame/screen-profile';
import { useErrorGuide } from '@/ui/frame/use-error-guide';
import { useSavePress } from '@/ui/frame/use-save-press';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { openScreen } from '@/ui/kit/open-screen';
import { useNow } from '@/ui/kit/use-now';

import { likedNames } from '../names/name-votes';
import type { PregnancyProfile } from '../record/pregnancy-profile';
import { useUndoToast } from '../record/use-undo-toast';
import {
  birthTimeError,
  isSound,
  isUnkept,
  measuresOf,
  namedOf,
  type Newborn,
  openedNewborns,
} from './birth-draft';
import { NewbornFields } from './newborn-fields';
import { saveBirth } from './save-birth';

const CLOCK = 30_000;
const SUGGESTIONS = 8;
/** From the due date: as far back as the calendar goes. */
const EARLIEST_DAYS = -140;

export function BornForm({ baby }: { baby: PregnancyProfile }) {
  const { t } = useTranslation();
  const now = useNow(CLOCK);
  // The second half of a double press would leave out what the first has only just told of.
  const press = useSavePress();
  const leave = useLeave();
  const guide = useErrorGuide();
  const announce = useAnnounce(baby.id);
  const [time, setTime] = useState(() => new Date());
  // The initial function runs on the first render only, so a profile that changes while the form
  // is open doesn't reset what was entered.
  const [newborns, setNewborns] = useState(() => openedNewborns(baby, t('pregnancy.defaultName')));
  const [tried, setTried] = useState(false);
  const [toldUnkept, setToldUnkept] = useState(false);

  const due = dueDateOf(baby.pregnancy);
  const weeks = weeksAtBirth(due, time);
  // Holds a translation key or `null`, so it serves both as the check before saving and as the
  // text of the error.
  const timeError = birthTimeError(time, due, now);
  const named = namedOf(newborns);
  const liked = likedNames(baby.pregnancy.nameVotes).slice(0, SUGGESTIONS);
  // Compares newborns by identity, so a name given to one disappears from the suggestions of the
  // others but stays among its own.
  const isTaken = (name: string, by: Newborn) =>
    newborns.some((other) => other !== by && other.name.trim() === name);

  function change(index: number, fields: Partial<Newborn>) {
    // Builds on the latest list and not on the one of this render, so two changes in quick
    // succession don't overwrite each other.
    setNewborns((before) =>
      before.map((newborn, at) => (at === index ? { ...newborn, ...fields } : newborn)),
    );
  }

  async function save() {
    setTried(true);
    if (!timeError && named.length > 0 && named.every(isSound)) {
      // The first press only tells of a newborn that has measures but no name; the next saves
      // without it. With one named Ona and another with 2.4 kg and no name, press one sets
      // `toldUnkept` and press two passes on Ona alone.
      if (toldUnkept || !newborns.some(isUnkept)) return leave(() => announce(time, named));
      return setToldUnkept(true);
    }
    // Once they are drawn.
    requestAnimationFrame(() => void guide.leadToError());
  }

  return (
    <ModalScreen
      title={t('pregnancy.born.title')}
      writes="form"
      guide={guide}
      footer={<ChunkyButton label={t('pregnancy.born.save')} onPress={() => void press(save)} />}
    >
      <AppText muted>{t('pregnancy.born.intro')}</AppText>
      <FieldGroup>
        <TimeField
          stacked
          label={t('pregnancy.born.when')}
          value={time}
          onChange={setTime}
          minimumDate={addDaysTo(due, EARLIEST_DAYS)}
          error={timeError && t(timeError)}
        />
        {!timeError && (
          <AppText variant="caption" muted>
            {t(weeks < PRETERM_WEEKS ? 'pregnancy.born.preterm' : 'pregnancy.born.atWeeks', { weeks })}
          </AppText>
        )}
      </FieldGroup>
      {newborns.map((newborn, index) => (
        <NewbornFields
          key={index}
          heading={newborns.length > 1 ? t('pregnancy.born.babyN', { n: index + 1 }) : undefined}
          newborn={newborn}
          suggestions={liked.filter((name) => !isTaken(name, newborn))}
          tried={tried}
          nameless={named.length === 0}
          toldUnkept={toldUnkept}
          onChange={(fields) => change(index, fields)}
        />
      ))}
    </ModalScreen>
  );
}

/** Saves the birth and leads to its announcement, with nothing but the home beneath. */
function useAnnounce(babyId: string) {
  const { t } = useTranslation();
  const { chooseBaby, write } = useData();
  const offerUndo = useUndoToast();

  // Resolves to `true` once the birth is saved and the greeting opened, and to `false` when the
  // write gave nothing to undo.
  return async (time: Date, newborns: Newborn[]): Promise<boolean> => {
    const [first] = newborns;
    const undo = await write((db) => saveBirth(db, babyId, time, newborns));
    // Returns before any navigation, so the profile isn't chosen and no greeting opens for a birth
    // that wasn't saved.
    if (!first || !undo) return false;

    const names = newborns.map(({ name }) => name.trim());
    // Only the first newborn's measures travel on: 3.2 kg becomes 3200 g. One that wasn't taken is
    // sent as 0, which the greeting treats as not given.
    const { weightG = 0, lengthMm = 0 } = measuresOf(first);
    chooseBaby(babyId);
    // Has to come before `openScreen`, because the other way round it would dismiss the greeting
    // too.
    router.dismissTo('/');
    // The first name is left out, since the greeting reads it from the profile. The rest are
    // joined with the same `|` at which the greeting splits them.
    openScreen({ pathname: '/hello-baby', params: { weightG, lengthMm, others: names.slice(1).join('|') } });
    const message =
      names.length > 1
        ? t('pregnancy.born.savedMany', { names: names.join(', ') })
        : t('pregnancy.born.saved', { name: names[0], context: first.sex });
    offerUndo(message, undo);
    return true;
  };
}
