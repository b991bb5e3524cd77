import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { BottomSheet } from '@/ui/form/bottom-sheet';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { useTheme } from '@/ui/theme/theme-context';

import { useSync } from '../sync-context';
import type { Attempts } from '../use-attempts';

/** Signing out, and deleting the account. Whatever would lose something asks first. */
export function AccountExits({ attempt }: Pick<Attempts, 'attempt'>) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const { activeFamily, signOut, deleteAccount } = useSync();
  const [question, setQuestion] = useState<'unsent' | 'delete' | null>(null);
  const close = () => setQuestion(null);

  async function signOutOrAsk() {
    if ((await signOut()) === 'unsent') setQuestion('unsent');
  }

  return (
    <>
      <View style={{ gap: space.sm }}>
        <ChunkyButton
          variant="destructive"
          label={t('sync.signOut')}
          onPress={() => void attempt(signOutOrAsk)}
        />
        {activeFamily && (
          <AppText variant="caption" muted style={styles.centered}>
            {t('sync.signOutHint')}
          </AppText>
        )}
      </View>
      <ChunkyButton
        variant="destructive"
        label={t('sync.deleteAccount')}
        onPress={() => setQuestion('delete')}
      />
      <LastQuestion
        visible={question === 'unsent'}
        onClose={close}
        title={t('sync.signOut')}
        text={t('sync.signOutUnsent')}
        action={t('sync.signOut')}
        onConfirm={() => void attempt(() => signOut({ losingUnsent: true }))}
      />
      <LastQuestion
        visible={question === 'delete'}
        onClose={close}
        title={t('sync.deleteAccountTitle')}
        text={t('sync.deleteAccountConfirm')}
        action={t('sync.deleteAccountButton')}
        onConfirm={() => void attempt(deleteAccount)}
      />
    </>
  );
}

interface LastQuestionProps {
  visible: boolean;
  onClose: () => void;
  title: string;
  text: string;
  action: string;
  onConfirm: () => void;
}

function LastQuestion({ visible, onClose, title, text, action, onConfirm }: LastQuestionProps) {
  const { t } = useTranslation();

  function confirm() {
    onClose();
    onConfirm();
  }

  return (
    <BottomSheet visible={visible} onClose={onClose} label={title}>
      <AppText variant="title">{title}</AppText>
      <AppText>{text}</AppText>
      <ChunkyButton variant="danger" label={action} onPress={confirm} />
      <ChunkyButton variant="secondary" label={t('common.cancel')} onPress={onClose} />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  centered: { textAlign: 'center' },
});
