/*
 * Leads through four steps to a new pregnancy and creates it at the end. The steps share one form,
 * which is held here with the consent and the step index, so what was entered survives moving
 * between them. On the last step start checks the form, then the consent, and only then passes the
 * values to the function from useCreate. That one writes the baby, stores the role, chooses the
 * new baby and closes the screen.
 */
import { router } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { deleteBaby } from '@/data/records/babies';
import { useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { StepDeck, type StepItem } from '@/ui/frame/step-deck';
import { StepNav } from '@/ui/frame/step-nav';
import { useToast } from '@/ui/frame/toast-context';
import { useErrorGuide } from '@/ui/frame/use-error-guide';
import { type SaveAndClose, useSaveAndClose } from '@/ui/frame/use-save-and-close';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { useTheme } from '@/ui/theme/theme-context';

import { savePregnancyRole } from '../record/pregnancy-role';
import { useUndoToast } from '../record/use-undo-toast';
import { HealthPrivacy } from './health-privacy';
import { PregnancyBabyFields } from './pregnancy-baby-fields';
import { PregnancyDateFields } from './pregnancy-date-fields';
import { PregnancyRoleFields } from './pregnancy-role-fields';
import { createPregnancy } from './save-pregnancy';
import { type PregnancyFormValues, usePregnancyForm } from './use-pregnancy-form';

export function NewPregnancyWizard({ fromOnboarding }: { fromOnboarding: boolean }) {
  const { t } = useTranslation();
  const { colors, minTouch } = useTheme();
  const { showToast } = useToast();
  const form = usePregnancyForm(null);
  const guide = useErrorGuide();
  const { press, close } = useSaveAndClose();
  const create = useCreate(fromOnboarding, close);
  const [consent, setConsent] = useState(false);
  const [index, setIndex] = useState(0);

  const steps: StepItem[] = [
    {
      key: 'role',
      icon: 'partner',
      title: t('pregnancy.form.roleTitle'),
      content: <PregnancyRoleFields form={form} />,
    },
    {
      key: 'date',
      icon: 'dueDate',
      title: t('pregnancy.form.method'),
      content: <PregnancyDateFields form={form} />,
    },
    {
      key: 'baby',
      icon: 'baby',
      title: t('pregnancy.form.babyTitle'),
      hint: t('pregnancy.form.babyHint'),
      content: <PregnancyBabyFields form={form} />,
    },
    {
      key: 'privacy',
      icon: 'shield',
      title: t('pregnancy.privacy.title'),
      hint: t('pregnancy.privacy.lead'),
      content: (
        // With room for the toast that asks for the tick.
        <View style={{ paddingBottom: minTouch }}>
          <HealthPrivacy consent={consent} onToggle={() => setConsent(!consent)} />
        </View>
      ),
    },
  ];

  // The steps share one scroller, so without the scroll a new step would open at the position
  // where the one before was left.
  function turnTo(step: number) {
    setIndex(step);
    guide.scroller.current?.scrollTo({ y: 0 });
  }

  // The form comes before the consent, so a wrong date is shown first even if the box isn't
  // ticked. The button is not disabled without consent, just drawn fainter: pressing it brings the
  // toast and scrolls down to the box.
  async function start() {
    const values = form.submit();
    if (!values) {
      // The error stands at the foot of that step.
      setIndex(steps.findIndex(({ key }) => key === 'date'));
      return void guide.leadToError();
    }
    // Returned, so that the promise of start lasts until the baby is written.
    if (consent) return create(values);
    showToast(t('pregnancy.privacy.required'));
    guide.scroller.current?.scrollToEnd();
  }

  return (
    <ModalScreen
      title={t('pregnancy.newTitle')}
      help={t('pregnancy.form.help')}
      writes="footer"
      guide={guide}
      footer={
        <StepNav
          index={index}
          count={steps.length}
          onIndex={turnTo}
          backLabel={t('common.back')}
          nextLabel={t('common.next')}
          last={
            <ChunkyButton
              label={t(consent ? 'pregnancy.start' : 'pregnancy.privacy.acceptFirst')}
              variant={consent ? 'primary' : 'secondary'}
              foreground={consent ? undefined : colors.textMuted}
              onPress={() => press(start)}
            />
          }
        />
      }
    >
      <StepDeck steps={steps} index={index} onIndex={turnTo} />
    </ModalScreen>
  );
}

function useCreate(fromOnboarding: boolean, close: SaveAndClose['close']) {
  const { t } = useTranslation();
  // The function below keeps the chosenBaby of the render that made it, which is the one from
  // before chooseBaby(id). The undo can therefore go back to it after deleting the new baby; if
  // none was chosen, it chooses none.
  const { chosenBaby, chooseBaby, write } = useData();
  const { showToast } = useToast();
  const offerUndo = useUndoToast();

  return async (values: PregnancyFormValues) => {
    // Has to be awaited first, since the role and the choice need the new id. If the write throws,
    // neither happens and the screen stays open.
    const { id } = await write((db) => createPregnancy(db, values));
    void savePregnancyRole(id, values.role);
    chooseBaby(id);
    // Coming from onboarding, the user is taken to the root screen and gets a toast without an
    // undo.
    if (fromOnboarding) {
      close(() => router.dismissTo('/'));
      showToast(t('pregnancy.added'));
      return;
    }
    close();
    offerUndo(
      t('pregnancy.added'),
      async (db) => void (await deleteBaby(db, id)),
      () => chosenBaby && chooseBaby(chosenBaby.id),
    );
  };
}
