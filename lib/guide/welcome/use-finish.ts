/*
 * Ends the welcome by storing what was answered and returning to the home screen. Both ends first
 * submit their forms; a form that gives no values sends the parent back to a step, and nothing is
 * stored. What passes goes through `create`, which sets `finishing` and hands the records to
 * finishWelcome.
 */
import { router } from 'expo-router';
import { useState } from 'react';

import { useData } from '@/data/diary/data-context';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { useToast } from '@/ui/frame/toast-context';
import { useOneAtATime } from '@/ui/frame/use-one-at-a-time';

import { openScreen } from '@/ui/kit/open-screen';
import { type Described, finishWelcome } from './finish-welcome';
import type { Welcome } from './use-welcome';
import { defaultFeedAnswer } from './welcome-rules';

export interface Finish {
  /** From the press on; over only when it has failed. */
  finishing: boolean;
  /** For a born baby, with or without a pregnancy. */
  finish(): void;
  finishPregnancy(): void;
}

/** The two ends of the welcome. An answer that can't be stored leads back to its question. */
export function useFinish({ answers, babyForm, pregnancyForm, age, go }: Welcome): Finish {
  const { t } = useTranslation();
  const { showToast } = useToast();
  const data = useData();
  const settings = useSettings();
  const run = useOneAtATime();
  const [finishing, setFinishing] = useState(false);

  async function create(described: Described) {
    setFinishing(true);
    // The error is thrown again so that a failure stops here: the welcome stays open and its
    // button works once more.
    await finishWelcome(data, settings, described).catch((error: unknown) => {
      setFinishing(false);
      throw error;
    });
    router.dismissTo('/');
  }

  async function finish() {
    const values = babyForm.submit();
    if (!values) return go('name');
    // Both forms must pass before anything is stored, so a bad pregnancy date can't leave the baby
    // saved alone.
    const pregnancy = answers.both ? pregnancyForm.submit() : null;
    if (answers.both && !pregnancy) return go('pregDate');
    const feed = answers.feed ?? defaultFeedAnswer(age);
    await create({ baby: { values, goals: answers.goals, feed }, pregnancy });
    // Comes after `create`, so the family screen opens once the welcome has been dismissed.
    if (answers.family) openScreen('/family');
  }

  async function finishPregnancy() {
    if (!answers.consent) return showToast(t('pregnancy.privacy.required'));
    const pregnancy = pregnancyForm.submit();
    if (!pregnancy) return go('pregDate');
    await create({ baby: null, pregnancy });
  }

  // Both ends share one `run`.
  return { finishing, finish: () => void run(finish), finishPregnancy: () => void run(finishPregnancy) };
}
