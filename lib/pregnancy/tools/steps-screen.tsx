/*
 * Lays out a modal of steps whose page number belongs to the caller. The same `index` goes to the
 * deck, the footer's navigation and the scroll guide, and a change asked for by deck or footer
 * goes out through `onIndex`. Nothing moves until the caller passes a new index.
 */
import type { ReactNode } from 'react';

import { useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { StepDeck, type StepItem } from '@/ui/frame/step-deck';
import { StepNav } from '@/ui/frame/step-nav';

import { useTopOfPage } from './use-top-of-page';

interface StepsScreenProps {
  title: string;
  help: string;
  steps: StepItem[];
  index: number;
  onIndex: (index: number) => void;
  nextLabel?: string;
  /** In place of Next on the last step. */
  last: ReactNode;
}

/** A tool that goes page by page and has no Save. */
export function StepsScreen({ title, help, steps, index, onIndex, nextLabel, last }: StepsScreenProps) {
  const { t } = useTranslation();
  // The index is what the effect in `useTopOfPage` depends on, so the page scrolls up on a change
  // of step and not on other renders.
  const guide = useTopOfPage(index);

  return (
    <ModalScreen
      title={title}
      help={help}
      writes="inline"
      guide={guide}
      footer={
        <StepNav
          index={index}
          count={steps.length}
          onIndex={onIndex}
          backLabel={t('common.back')}
          nextLabel={nextLabel ?? t('common.next')}
          last={last}
        />
      }
    >
      <StepDeck steps={steps} index={index} onIndex={onIndex} />
    </ModalScreen>
  );
}
