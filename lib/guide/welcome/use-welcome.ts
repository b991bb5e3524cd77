import { useEffect, useEffectEvent, useState } from 'react';

import { readAtStart, writePreference } from '@/data/diary/preferences';
import { timestamp } from '@/data/records/stored-values';
import { babyAgeMonths } from '@/food/baby-age';
import { type BabyForm, useBabyForm } from '@/health/profile/use-baby-form';
import { type PregnancyForm, usePregnancyForm } from '@/pregnancy/setup/use-pregnancy-form';
import { useMinute } from '@/ui/kit/use-minute';

import { WELCOME_DRAFT } from './draft-sweeper';
import { isWelcomeDraft, type WelcomeDraft } from './welcome-draft';
import { DEFAULT_GOALS, defaultFeedAnswer, type FeedAnswer, type Goal, holdWeeks } from './welcome-rules';
import { isBabyQuestion, roadOf, type Situation, type Step } from './welcome-steps';

/** What the two forms don't hold. */
interface Answers {
  situation: Situation | null;
  /** A born baby and a pregnancy. Unlike `situation`, it outlives the app's run. */
  both: boolean;
  goals: readonly Goal[];
  feed: FeedAnswer | null;
  /** Whether several people look after the baby. */
  family: boolean | null;
  consent: boolean;
}

export interface Welcome {
  step: Step;
  questions: readonly Step[];
  answers: Answers;
  babyForm: BabyForm;
  pregnancyForm: PregnancyForm;
  name: string;
  /** In months, corrected for a preterm baby. */
  age: number;
  answer(changes: Partial<Answers>): void;
  go(step: Step): void;
  next(): void;
  back(): void;
}

const NO_ANSWERS: Answers = {
  situation: null,
  both: false,
  goals: DEFAULT_GOALS,
  feed: null,
  family: null,
  consent: false,
};

/** Where the parent is, and what they have answered. None until the draft is read: it can't replace what was typed. */
export function useWelcome(): Welcome | null {
  const [step, setStep] = useState<Step>('welcome');
  const [answers, setAnswers] = useState(NO_ANSWERS);
  const [draftLoaded, setDraftLoaded] = useState(false);
  const babyForm = useBabyForm();
  const pregnancyForm = usePregnancyForm(null, 'self');
  const now = new Date(useMinute());

  const { situation, both, goals, feed, family } = answers;
  const { name, birthDate, sex, preterm, weeks } = babyForm.fields;
  const age = babyAgeMonths(birthDate, preterm ? weeks : null, now);
  const { questions, steps } = roadOf(situation, both);

  const answer = (changes: Partial<Answers>) => setAnswers((before) => ({ ...before, ...changes }));

  const restore = useEffectEvent((draft: unknown) => {
    setDraftLoaded(true);
    if (!isWelcomeDraft(draft)) return;
    setStep(draft.step);
    answer({ both: draft.both, goals: draft.goals, feed: draft.feed, family: draft.family });
    const { fields } = babyForm;
    fields.setName(draft.name);
    fields.setBirthDate(new Date(draft.birth));
    fields.setSex(draft.sex);
    fields.setPreterm(draft.preterm);
    fields.setWeeks(holdWeeks(draft.weeks));
  });

  useEffect(() => {
    void readAtStart<unknown>(WELCOME_DRAFT, null).then((draft) => restore(draft));
  }, []);

  useEffect(() => {
    if (!isBabyQuestion(step)) return;
    const birth = timestamp(birthDate);
    const draft: WelcomeDraft = { step, both, goals, feed, family, name, birth, sex, preterm, weeks };
    void writePreference(WELCOME_DRAFT, draft);
  }, [step, both, goals, feed, family, name, birthDate, sex, preterm, weeks]);

  function go(to: Step) {
    if (to === 'feed' && feed === null) answer({ feed: defaultFeedAnswer(age) });
    // The next start would lead back into the questions, and past the quiet page after a loss.
    if (to === 'welcome') void writePreference(WELCOME_DRAFT, null);
    setStep(to);
  }

  const move = (by: 1 | -1) => go(steps[steps.indexOf(step) + by] ?? step);

  if (!draftLoaded) return null;
  return {
    step,
    questions,
    answers,
    babyForm,
    pregnancyForm,
    name: name.trim(),
    age,
    answer,
    go,
    next: () => move(1),
    back: () => move(-1),
  };
}
