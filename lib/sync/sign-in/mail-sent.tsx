/*
 * Shows which address a mail went to, whatever the parent adds for using it, the error, and a way
 * to ask for another mail. It holds no state: `mailing` brings the countdown and the resending,
 * and the parent brings the texts and the error. While the countdown runs, the remaining seconds
 * stand where the link will be.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import type { TextKey } from '@/i18n/keys';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { TextLink } from '@/ui/kit/text-link';
import { useTheme } from '@/ui/theme/theme-context';

import { ErrorLine } from '../error-line';
import type { Mailing } from './use-mailing';

interface MailSentProps {
  /**
   * Already translated, unlike `error`, which is a key.
   */
  text: string;
  address: string;
  /** Without it the address can't be changed here. */
  onChangeAddress?: () => void;
  error: TextKey | null;
  /**
   * Only `secondsLeft` and `resend` are used here. The first mail is the caller's to send or to
   * note.
   */
  mailing: Mailing;
  /** Takes what the mail brings. */
  children?: ReactNode;
}

/** Tells where a mail went, and offers another. */
export function MailSent({ text, address, onChangeAddress, error, mailing, children }: MailSentProps) {
  const { t } = useTranslation();
  const { colors, minTouch, space } = useTheme();
  // The same element with or without the button around it, so the address looks alike in both
  // cases.
  const shownAddress = (
    <AppText variant="bodyBold" style={styles.text}>
      {address}
    </AppText>
  );

  // A fragment, so the parent lays out these parts among its own. The label of the address button
  // says what it does, which is why the address is given as its value. After a mail the countdown
  // goes from 60 to 0, and only then does the link appear. The last row has a minimum height for
  // either, so the change from text to link needn't move it.
  return (
    <>
      <View style={[styles.column, { gap: space.sm, paddingTop: space.lg }]}>
        <IconBubble name="mail" size="xl" palette={colors.meaning.info} />
        <AppText muted style={[styles.text, { marginTop: space.sm }]}>
          {text}
        </AppText>
        {onChangeAddress ? (
          <Pressable
            role="button"
            aria-label={t('sync.checkEmail.change')}
            aria-valuetext={address}
            onPress={onChangeAddress}
            style={[styles.row, { minHeight: minTouch, gap: space.sm }]}
          >
            {shownAddress}
            <Icon name="edit" size="sm" color={colors.primary} />
          </Pressable>
        ) : (
          shownAddress
        )}
      </View>
      {children}
      <ErrorLine error={error} centered />
      <View style={[styles.row, styles.wraps, { minHeight: minTouch, columnGap: space.xs }]}>
        <AppText muted>{t('sync.checkEmail.notReceived')}</AppText>
        {mailing.secondsLeft > 0 ? (
          <AppText muted>{t('sync.checkEmail.resendIn', { s: mailing.secondsLeft })}</AppText>
        ) : (
          <TextLink underlined label={t('sync.checkEmail.resend')} onPress={mailing.resend} />
        )}
      </View>
    </>
  );
}

/**
 * A long address may shrink and wrap within the width, which keeps the edit icon beside it on the
 * screen.
 */
const styles = StyleSheet.create({
  column: { alignItems: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', maxWidth: '100%' },
  wraps: { flexWrap: 'wrap', alignContent: 'center' },
  text: { flexShrink: 1, minWidth: 0, maxWidth: '100%', textAlign: 'center' },
});
