/*
 * Shows a page of care texts and links, and ends an expected pregnancy from its footer button. A
 * press goes through the one-at-a-time guard, then through the leave wrapper, and from there to
 * the local function that writes. That write sets a closing time on the profile and hands back an
 * undo, which is passed on to a toast once the router has gone home. Without an undo nothing has
 * been closed, and no toast or navigation follows.
 */
import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { useLeave } from '@/ui/frame/screen-profile';
import { SourceNote } from '@/ui/frame/source-note';
import { useOneAtATime } from '@/ui/frame/use-one-at-a-time';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { NavRow } from '@/ui/kit/nav-row';
import { useTheme } from '@/ui/theme/theme-context';

import { CalmCard } from '../calm/calm-card';
import { useUndoToast } from '../record/use-undo-toast';
import { closePregnancy } from './end-pregnancy';

/** For those who have lost the baby: care and support come first, the button last. */
export function ClosePregnancyPage({ babyId }: { babyId: string }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const { write } = useData();
  const offerUndo = useUndoToast();
  // The footer nests the two wrappers as run(() => leave(close)), so the guard is around the
  // leaving as well as the write.
  const run = useOneAtATime();
  const leave = useLeave();
  // One calm palette for the bubble, the caption about rights and the support text, so that they
  // match.
  const palette = colors.meaning.calm;

  // The boolean is the answer to leave: true after the pregnancy was closed, false when there was
  // nothing to close.
  async function close() {
    const undo = await write((db) => closePregnancy(db, babyId));
    // closePregnancy gives null when the profile is no longer in the expected stage, for instance
    // because it was closed on another screen first.
    if (!undo) return false;
    // Goes to the home route itself rather than one screen back, since the screens in between may
    // belong to the pregnancy that was just closed.
    router.dismissTo('/');
    offerUndo(t('pregnancy.close.done'), undo);
    return true;
  }

  return (
    <ModalScreen
      title={t('pregnancy.close.title')}
      writes="footer"
      footer={
        <ChunkyButton
          variant="secondary"
          label={t('pregnancy.close.confirm')}
          onPress={() => void run(() => leave(close))}
        />
      }
    >
      <View style={[styles.intro, { gap: space.md }]}>
        <IconBubble name="heart" palette={palette} size="xl" />
        <AppText style={styles.centred}>{t('pregnancy.close.intro')}</AppText>
      </View>
      <CalmCard icon="health" title={t('pregnancy.close.careTitle')} text={t('pregnancy.close.care')}>
        <AppText variant="caption" color={palette.onMuted}>
          {t('pregnancy.close.rights')}
        </AppText>
      </CalmCard>
      <CalmCard icon="people" title={t('pregnancy.close.supportTitle')}>
        <SourceNote text={t('pregnancy.close.support')} style={[styles.left, { color: palette.on }]} />
      </CalmCard>
      <Card style={{ paddingVertical: space.sm }}>
        <NavRow
          icon="heart"
          title={t('pregnancy.mood.title')}
          hint={t('pregnancy.close.moodHint')}
          href="/pregnancy/mood"
        />
      </Card>
      <Card style={{ gap: space.xs }}>
        <AppText variant="bodyBold">{t('pregnancy.close.whatHappens')}</AppText>
        <AppText variant="caption" muted>
          {t('pregnancy.close.details')}
        </AppText>
      </Card>
    </ModalScreen>
  );
}

const styles = StyleSheet.create({
  intro: { alignItems: 'center' },
  centred: { textAlign: 'center' },
  left: { textAlign: 'left' },
});
