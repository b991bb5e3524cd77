/*
 * Shows the birth plan as a deck of steps, one page for each question and a last page for free
 * notes, from which the plan can be shared as a PDF. Choices are read from the stored profile and
 * written back through `change` at each press. The notes come from `usePlanNotes`, which stores
 * them only after a pause in typing. A press on a question with a single answer also asks the deck
 * to move on.
 */
import { View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { fileNamePart } from '@/insights/export/file-name';
import { usePreparing } from '@/insights/export/use-preparing';
import { sharePdf } from '@/insights/report/share-pdf';
import { answerOnce } from '@/platform/screen/double-press';
import { NoteField } from '@/ui/form/note-field';
import { OptionTile } from '@/ui/frame/option-tile';
import { SourceNote } from '@/ui/frame/source-note';
import type { StepItem } from '@/ui/frame/step-deck';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { useTheme } from '@/ui/theme/theme-context';

import type { PregnancyProfile } from '../record/pregnancy-profile';
import { usePregnancyWrite } from '../record/use-pregnancy-write';
import { StepsScreen } from '../tools/steps-screen';
import { useSteps } from '../tools/use-steps';
import { answeredCount, BIRTH_PLAN, type BirthPlanQuestion, toggleChoice } from './birth-plan';
import { buildBirthPlan, optionLabel } from './build-birth-plan';
import { usePlanNotes } from './use-plan-notes';

/**
 * Puts the questions of all sections in one row, so that a question's position is also its step
 * index. Each keeps its section, which gives the page its icon and the first half of its hint.
 */
const QUESTIONS = BIRTH_PLAN.flatMap((section) =>
  section.questions.map((question) => ({ section, question })),
);

export function BirthPlanPage({ baby }: { baby: PregnancyProfile }) {
  const { t, language } = useTranslation();
  const { change } = usePregnancyWrite(baby.id);
  const { index, setIndex, leadOnFrom } = useSteps();
  const [notes, setNotes] = usePlanNotes(baby);
  const pdf = usePreparing();
  // A profile without a plan gives an empty object here, so each page falls back to an empty list
  // of chosen options.
  const choices = baby.pregnancy.birthPlan?.choices ?? {};

  function choose({ key, multi }: BirthPlanQuestion, option: string, page: number) {
    // The next choices are worked out from the plan handed to the callback, not from the `choices`
    // of this render. Spreading `birthPlan` first keeps the notes that are stored beside them.
    void change(({ birthPlan }) => ({
      birthPlan: { ...birthPlan, choices: toggleChoice(birthPlan?.choices ?? {}, key, option, multi) },
    }));
    // A question with several answers stays open, since more options may follow the first.
    if (!multi) leadOnFrom(page);
  }

  function share() {
    // The choices and notes of this render take the place of the stored plan, so words typed a
    // moment ago are in the PDF even while they still wait to be stored.
    const doc = buildBirthPlan(baby.name, { ...baby.pregnancy, birthPlan: { choices, notes } }, t, language);
    return sharePdf(`${t('pregnancy.birthPlan.fileName')}-${fileNamePart(baby.name)}.pdf`, doc);
  }

  // The hint counts through all sections and not within one: `page` starts at 0, so the first of
  // the 18 questions shows 1/18.
  const pages = QUESTIONS.map(({ section, question }, page): StepItem => ({
    key: question.key,
    icon: section.icon,
    title: t(`pregnancy.birthPlan.q.${question.key}.title`),
    hint: `${t(`pregnancy.birthPlan.sections.${section.key}`)} · ${page + 1}/${QUESTIONS.length}`,
    content: (
      <Options
        question={question}
        chosen={choices[question.key] ?? []}
        onChoose={(option) => choose(question, option, page)}
      />
    ),
  }));

  // It stands after all questions, so its index is `QUESTIONS.length`. Its progress counts
  // answered questions alone, and notes don't raise it.
  const notesPage: StepItem = {
    key: 'notes',
    icon: 'edit',
    title: t('pregnancy.birthPlan.notesTitle'),
    hint: t('pregnancy.birthPlan.progress', { done: answeredCount(choices), total: QUESTIONS.length }),
    content: (
      <>
        <NoteField value={notes} onChange={setNotes} />
        <AppText variant="caption" muted>
          {t('pregnancy.birthPlan.disclaimer')}
        </AppText>
        <SourceNote text={t('pregnancy.birthPlan.source')} />
      </>
    ),
  };

  return (
    <StepsScreen
      title={t('pregnancy.birthPlan.title')}
      help={t('pregnancy.birthPlan.help')}
      steps={[...pages, notesPage]}
      index={index}
      onIndex={setIndex}
      last={
        <ChunkyButton
          label={t(pdf.busy ? 'report.preparing' : 'report.share')}
          aria-busy={pdf.busy}
          onPress={() => void pdf.run(share)}
        />
      }
    />
  );
}

interface OptionsProps {
  question: BirthPlanQuestion;
  chosen: readonly string[];
  onChoose: (option: string) => void;
}

/**
 * Draws the options of one question. With a single answer the tiles form a radio group; with
 * several they don't, because more than one may be selected at a time.
 */
function Options({ question: { key, multi, options }, chosen, onChoose }: OptionsProps) {
  const { t } = useTranslation();
  const { space } = useTheme();
  return (
    <View role={multi ? undefined : 'radiogroup'} style={{ gap: space.sm }}>
      {options.map((option) => (
        <OptionTile
          key={option}
          label={optionLabel(t, key, option)}
          multi={multi}
          selected={chosen.includes(option)}
          // A double press would take the answer away again just as its page leaves.
          onPress={() => (multi ? onChoose(option) : answerOnce(() => onChoose(option)))}
        />
      ))}
    </View>
  );
}
