/*
 * Asks for confirmation and then deletes a pregnancy, whether it is still expected or already
 * closed. The confirmed press runs through the one-at-a-time guard and the leave wrapper to the
 * local function, which writes, goes home and offers an undo. The stage travels with the id down
 * to the delete, where it is checked again against the stored profile.
 */
import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { useLeave } from '@/ui/frame/screen-profile';
import { useOneAtATime } from '@/ui/frame/use-one-at-a-time';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { ConfirmButton } from '@/ui/kit/confirm-button';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

import { useUndoToast } from '../record/use-undo-toast';
import { deletePregnancy } from './end-pregnancy';

interface DeletePregnancyPageProps {
  babyId: string;
  /**
   * A born child has no value here. If the profile has left this stage by the time of the press,
   * the lookup in deletePregnancy finds none and nothing is deleted.
   */
  stage: 'expected' | 'closed';
}

/** It takes two presses, with a moment between them. */
export function DeletePregnancyPage({ babyId, stage }: DeletePregnancyPageProps) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const { write } = useData();
  const offerUndo = useUndoToast();
  const run = useOneAtATime();
  const leave = useLeave();

  async function remove() {
    // The profile is marked as deleted and its wipe is scheduled under the same deletion time. The
    // undo that comes back holds that time, cancels the wipe first and then restores the profile.
    const undo = await write((db) => deletePregnancy(db, babyId, stage));
    // False tells leave that nothing was removed; the page then neither navigates nor offers an
    // undo.
    if (!undo) return false;
    router.dismissTo('/');
    offerUndo(t('pregnancy.delete.done'), undo);
    return true;
  }

  return (
    <ModalScreen
      title={t('pregnancy.delete.title')}
      writes="footer"
      footer={
        <ConfirmButton
          variant="secondary"
          label={t('pregnancy.delete.button')}
          confirmLabel={t('pregnancy.delete.confirm')}
          onConfirm={() => void run(() => leave(remove))}
        />
      }
    >
      <Card style={{ gap: space.md }}>
        <View style={[styles.head, { gap: space.sm }]}>
          <Icon name="trash" color={colors.danger} />
          <AppText role="heading" variant="bodyBold">
            {t('pregnancy.delete.heading')}
          </AppText>
        </View>
        <AppText>{t('pregnancy.delete.what')}</AppText>
        <AppText muted>{t('pregnancy.delete.details')}</AppText>
      </Card>
    </ModalScreen>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center' },
});
