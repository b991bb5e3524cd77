/*
 * Shows what was kept of a pregnancy in a modal and, once the birth is recorded, a card with its
 * date and week and a button that takes the birth back. `bornAt` decides on the help, the card and
 * the button; without it only the sections are left. Going back writes first, then returns to the
 * home and offers an undo of its own.
 */
import { router } from 'expo-router';
import { StyleSheet } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { dueDateOf, weeksAtBirth } from '@/data/pregnancy/pregnancy-calendar';
import { calendarText } from '@/data/time/calendar-text';
import { useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { useOneAtATime } from '@/ui/frame/use-one-at-a-time';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { ConfirmButton } from '@/ui/kit/confirm-button';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { useTheme } from '@/ui/theme/theme-context';

import type { PregnancyProfile } from '../record/pregnancy-profile';
import { useUndoToast } from '../record/use-undo-toast';
import { PregnancySections } from '../tools/pregnancy-sections';
import { backToPregnancy } from './save-birth';

/** The pregnancy as it stays with the child, and the way back to it. */
export function MyPregnancy({ baby }: { baby: PregnancyProfile }) {
  const { t } = useTranslation();
  const { write } = useData();
  const offerUndo = useUndoToast();
  const run = useOneAtATime();
  // Missing as long as no birth is recorded. Otherwise it is a value from which `Date` can be
  // built, as the card below does.
  const { bornAt } = baby.pregnancy;

  // Leaves the modal only when the write has returned something to undo. Without that the screen
  // stays as it is, so nobody is told of a change that didn't happen.
  async function goBack() {
    const undo = await write((db) => backToPregnancy(db, baby.id));
    if (!undo) return;
    router.dismissTo('/');
    offerUndo(t('pregnancy.memories.undone'), undo);
  }

  return (
    <ModalScreen
      title={t('pregnancy.memories.title')}
      help={bornAt && t('pregnancy.memories.help')}
      writes="footer"
      footer={
        bornAt && (
          <ConfirmButton
            variant="secondary"
            label={t('pregnancy.memories.undo')}
            confirmLabel={t('pregnancy.memories.confirm')}
            onConfirm={() => void run(goBack)}
          />
        )
      }
    >
      {bornAt && <BirthCard due={dueDateOf(baby.pregnancy)} birth={new Date(bornAt)} />}
      <PregnancySections baby={baby} pregnancy={baby.pregnancy} />
    </ModalScreen>
  );
}

/**
 * Counts the week with the same `weeksAtBirth` as the caption of the birth form, so the two agree
 * as long as due date and birth are the same.
 */
function BirthCard({ due, birth }: { due: Date; birth: Date }) {
  const { t, language } = useTranslation();
  const { colors, space } = useTheme();
  const palette = colors.activity.pregnancy;
  return (
    <Card background={palette.base} style={[styles.row, { gap: space.md }]}>
      <IconBubble name="born" palette={palette} onColor />
      <AppText variant="bodyBold" color={palette.on} style={styles.text}>
        {t('pregnancy.memories.bornOnWeek', {
          date: calendarText(birth, 'date', language),
          week: weeksAtBirth(due, birth),
        })}
      </AppText>
    </Card>
  );
}

/**
 * `flex: 1` gives the text the width left beside the icon, so a long sentence wraps inside the
 * card instead of running out of it.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1 },
});
