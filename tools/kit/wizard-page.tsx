/*
 * Shows a wizard of four steps in a modal, with questions and answers borrowed from the birth
 * plan. The page holds the index of the current step and gives it to both the deck and the
 * navigation in the footer, so that a move in either reaches the other. The answers are kept apart
 * from it, one WithValue for each step.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { OptionTile } from '@/ui/frame/option-tile';
import { StepDeck } from '@/ui/frame/step-deck';
import { StepNav } from '@/ui/frame/step-nav';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { useTheme } from '@/ui/theme/theme-context';

import { WithValue } from './samples';

export function WizardPage() {
  const { t } = useTranslation();
  const { space } = useTheme();
  // Starts at the second of the steps, interventions, so that there is a step on either side.
  const [index, setIndex] = useState(1);
  // An answer is known by its translated text, which is also its React key: two that read the same
  // would both appear selected.
  const answers = [
    t('pregnancy.birthPlan.q.placenta.options.natural'),
    t('pregnancy.birthPlan.q.interventions.options.askFirst'),
    t('pregnancy.birthPlan.q.drink.options.teamDecides'),
  ];
  // Every step offers the same three answers and starts with the middle one, but choosing in one
  // step doesn't change another.
  const steps = (['drink', 'interventions', 'placenta', 'cord'] as const).map((question) => ({
    key: question,
    icon: 'waters' as const,
    title: t(`pregnancy.birthPlan.q.${question}.title`),
    hint: t('food.menu.pickHint'),
    content: (
      <WithValue start={answers[1]}>
        {(chosen, choose) => (
          <View role="radiogroup" style={{ gap: space.sm }}>
            {answers.map((answer) => (
              <OptionTile
                key={answer}
                label={answer}
                selected={answer === chosen}
                onPress={() => choose(answer)}
              />
            ))}
          </View>
        )}
      </WithValue>
    ),
  }));
  return (
    <ModalScreen
      title={t('pregnancy.birthPlan.title')}
      footer={
        <StepNav
          index={index}
          count={steps.length}
          onIndex={setIndex}
          backLabel={t('common.back')}
          nextLabel={t('common.next')}
          last={<ChunkyButton label={t('common.done')} />}
        />
      }
    >
      <StepDeck steps={steps} index={index} onIndex={setIndex} />
    </ModalScreen>
  );
}
