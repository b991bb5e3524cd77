/*
 * Keeps typed notes in state for display and stores them with a delay. Each change is cut to the
 * limit, shown at once and put in `waiting` with a fresh timer. The timer or the unmount,
 * whichever comes first, then takes it from there and saves it.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import type { Database } from '@/platform/database/database-types';

import { changePregnancy } from '../record/change-pregnancy';
import { findPregnancy, type PregnancyProfile } from '../record/pregnancy-profile';
import { usePregnancyWrite } from '../record/use-pregnancy-write';
import { cutNotes } from './birth-plan';

const TYPING_PAUSE = 800;

/** The stored notes until the user types. What they type is stored when they pause, or leave before that. */
export function usePlanNotes({ id, pregnancy }: PregnancyProfile): [string, (text: string) => void] {
  const { save } = usePregnancyWrite(id);
  const [typed, setTyped] = useState<string>();
  const waiting = useRef<{ notes: string; timer: ReturnType<typeof setTimeout> }>(undefined);

  function storeWaiting() {
    if (!waiting.current) return;
    const { notes, timer } = waiting.current;
    clearTimeout(timer);
    // Emptied before saving, so that leaving after the timer has run finds nothing to store a
    // second time.
    waiting.current = undefined;
    void save((db) => storeNotes(db, id, notes));
  }

  function type(text: string) {
    const notes = cutNotes(text);
    setTyped(notes);
    clearTimeout(waiting.current?.timer);
    waiting.current = { notes, timer: setTimeout(storeWaiting, TYPING_PAUSE) };
  }

  // As an effect event it needs no place in the dependencies, so the clean-up runs on unmount and
  // not after each render.
  const leave = useEffectEvent(storeWaiting);
  useEffect(() => () => leave(), []);

  // A field the user has emptied holds `''`, which `??` keeps; `||` would bring the stored notes
  // back.
  return [typed ?? pregnancy.birthPlan?.notes ?? '', type];
}

async function storeNotes(db: Database, babyId: string, notes: string): Promise<void> {
  const baby = await findPregnancy(db, babyId);
  // Compares with what is stored now, so text typed and then taken back causes no write.
  if (notes === (baby?.pregnancy.birthPlan?.notes ?? '')) return;
  await changePregnancy(db, babyId, ({ birthPlan }) => ({
    birthPlan: { choices: {}, ...birthPlan, notes: notes || undefined },
  }));
}
