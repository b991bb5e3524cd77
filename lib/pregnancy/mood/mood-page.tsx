/*
 * Runs the EPDS questionnaire as a deck of steps: an introduction, one step for each entry of
 * `EPDS_QUESTIONS`, and a result. An answer goes from `MoodAnswers` into the `answers` state, and
 * then the deck leads on. The steps are built anew from that state on each render, so a changed
 * answer reaches the result without further work.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useBaby } from '@/data/diary/data-context';
import { useTranslation } from '@/i18n/i18n';
import type { StepItem } from '@/ui/frame/step-deck';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

import { usePregnancyRole } from '../record/pregnancy-role';
import { StepsScreen } from '../tools/steps-screen';
import { useSteps } from '../tools/use-steps';
import { EPDS_QUESTIONS, type EpdsAnswer, type EpdsAnswers, type EpdsQuestion } from './epds';
import { MoodAnswers } from './mood-answers';
import { MoodResult } from './mood-result';

/** The answers live here and nowhere else, as the first step promises. */
export function MoodPage() {
  const { t } = useTranslation();
  const { index, setIndex, leadOnFrom } = useSteps();
  const [answers, setAnswers] = useState<EpdsAnswers>({});

  // Merges into the latest answers through the updater, so that two quick presses don't lose one;
  // answering again replaces the earlier choice. `leadOnFrom` gets the question's number, so a
  // second step put before the questions would lead on from the wrong place.
  function choose(question: EpdsQuestion, answer: EpdsAnswer) {
    setAnswers((others) => ({ ...others, [question]: answer }));
    leadOnFrom(question);
  }

  // Both calls are needed: with the answers cleared but the index kept, the user would stay on the
  // result with nothing answered.
  function reset() {
    setAnswers({});
    setIndex(0);
  }

  // After the introduction, a question's number is its step.
  const steps: StepItem[] = [
    { key: 'intro', icon: 'heart', title: t('pregnancy.mood.introTitle'), content: <Intro /> },
    ...EPDS_QUESTIONS.map((question): StepItem => ({
      key: `q${question}`,
      icon: 'heart',
      title: t(`pregnancy.mood.q${question}.text`),
      hint: t('pregnancy.mood.number', { n: question }),
      content: (
        <MoodAnswers
          question={question}
          chosen={answers[question]}
          onChoose={(answer) => choose(question, answer)}
        />
      ),
    })),
    {
      key: 'result',
      icon: 'sparkles',
      title: t('pregnancy.mood.resultTitle'),
      content: <MoodResult answers={answers} />,
    },
  ];

  // Only the introduction, at index 0, names its own next button; the other steps pass
  // `undefined`.
  return (
    <StepsScreen
      title={t('pregnancy.mood.title')}
      help={t('pregnancy.mood.help')}
      steps={steps}
      index={index}
      onIndex={setIndex}
      nextLabel={index === 0 ? t('pregnancy.mood.start') : undefined}
      last={<ChunkyButton variant="secondary" label={t('pregnancy.mood.reset')} onPress={reset} />}
    />
  );
}

/**
 * The text goes by the user's role for this baby: 'partner' has one of its own, and whatever else
 * the hook gives gets the general one.
 */
function Intro() {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const role = usePregnancyRole(useBaby().id);
  return (
    <>
      <AppText>{t(role === 'partner' ? 'pregnancy.mood.introPartner' : 'pregnancy.mood.intro')}</AppText>
      <View style={[styles.row, { gap: space.sm }]}>
        <Icon name="lock" size="sm" color={colors.textMuted} />
        <AppText variant="caption" muted style={styles.text}>
          {t('pregnancy.mood.private')}
        </AppText>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1 },
});
