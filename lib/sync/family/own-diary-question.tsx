/*
 * Asks in a bottom sheet what to do with a diary kept on its own: add it to the family, keep it
 * apart, or take the sign-in back. The sync context opens and closes the sheet through `ownDiary`,
 * and the buttons only call its actions.
 */
import { useState } from 'react';

import { useTranslation } from '@/i18n/i18n';
import { joinNames } from '@/i18n/join-names';
import { BottomSheet } from '@/ui/form/bottom-sheet';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';

import { ErrorLine } from '../error-line';
import { useSync } from '../sync-context';
import { useAttempts } from '../use-attempts';

/** For somebody who has a family, and signs in where a diary was kept without it. */
export function OwnDiaryQuestion() {
  const { t } = useTranslation();
  const { ownDiary, addOwnDiary, keepOwnDiary, takeBackSignIn } = useSync();
  // One state for all three buttons, so they are disabled together and a second answer can't be
  // pressed while the first is running.
  const { attempt, busy, error } = useAttempts();
  // It stays drawn while the sheet slides out.
  const [asked, setAsked] = useState(ownDiary);
  // Takes over a new question during render, before anything is drawn. Null is passed over, so the
  // texts don't vanish while the sheet closes.
  if (ownDiary && ownDiary !== asked) setAsked(ownDiary);
  if (!asked) return null;

  const title = t('sync.ownDiary.title', {
    names: joinNames(t, asked.babies),
    family: asked.family.name,
  });
  // Closing the sheet does the same as the last button, so dismissing it is never taken for adding
  // or keeping the diary.
  const takeBack = () => void attempt(takeBackSignIn);
  return (
    <BottomSheet visible={ownDiary !== null} onClose={takeBack} label={title}>
      <AppText variant="title">{title}</AppText>
      <AppText>{t('sync.ownDiary.text')}</AppText>
      <ErrorLine error={error} />
      <ChunkyButton
        label={t('sync.ownDiary.add')}
        disabled={busy}
        onPress={() => void attempt(addOwnDiary)}
      />
      <ChunkyButton
        variant="secondary"
        label={t('sync.ownDiary.keep')}
        disabled={busy}
        onPress={() => void attempt(keepOwnDiary)}
      />
      <ChunkyButton
        variant="secondary"
        label={t('sync.ownDiary.takeBack')}
        disabled={busy}
        onPress={takeBack}
      />
    </BottomSheet>
  );
}
