/*
 * Draws the fields, the links and the error of a form whose state lives in the `form` it is given.
 * Typing goes to the form's setters, and the password's submit key and the Google button go to its
 * actions, which do the checking. `signingUp` picks the texts, the password's autofill and which
 * links are shown, and it comes from outside: switching only changes the route's `mode`.
 */
import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { TextField } from '@/ui/form/text-field';
import { AppText } from '@/ui/kit/app-text';
import { Mascot } from '@/ui/kit/mascot';
import { openScreen } from '@/ui/kit/open-screen';
import { TextLink } from '@/ui/kit/text-link';
import { useTheme } from '@/ui/theme/theme-context';

import { backendClient } from '../backend';
import { ErrorLine } from '../error-line';
import { EmailField } from './email-field';
import { GoogleButton } from './google-button';
import type { AuthForm } from './use-auth-form';

/** One form for signing in and signing up, so that what was typed stays for who finds that they need the other. */
export function AuthFields({ form, signingUp }: { form: AuthForm; signingUp: boolean }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  // Trimmed, unlike `form.email`, which the field shows as typed. Both other ways in get it, so
  // the address can go along to their screens.
  const params = { email: form.address };

  // Sets a parameter of the route that is open and leaves `form` alone, so the email and the
  // password survive the switch.
  function switchMode() {
    router.setParams({ mode: signingUp ? 'signIn' : 'signUp' });
    // An error may belong to the mode that is left: a password that is too short is refused only
    // when signing up.
    form.clearError();
  }

  // The Google button needs a backend client, so a build without one shows only the fields. The
  // forgotten password and the mailed code are offered for signing in alone.
  return (
    <View style={{ gap: space.md }}>
      <View style={[styles.intro, { gap: space.sm }]}>
        <Mascot size={64} />
        <AppText muted style={styles.centered}>
          {t(signingUp ? 'sync.accountIntroShort' : 'sync.signInIntro')}
        </AppText>
      </View>
      {backendClient && <GoogleButton onPress={form.google} />}
      <EmailField value={form.email} onChangeText={form.setEmail} />
      <TextField
        label={t('sync.password')}
        placeholder={signingUp ? t('sync.passwordHint') : undefined}
        secureTextEntry
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete={signingUp ? 'new-password' : 'current-password'}
        value={form.password}
        onChangeText={form.setPassword}
        onSubmitEditing={form.submit}
      />
      <ErrorLine error={form.error} />
      <View>
        {!signingUp && (
          <View style={styles.otherWays}>
            <TextLink
              label={t('sync.forgotPassword')}
              onPress={() => openScreen({ pathname: '/forgot-password', params })}
            />
            <TextLink
              label={t('sync.code.link')}
              onPress={() => openScreen({ pathname: '/email-code', params })}
            />
          </View>
        )}
        <View style={[styles.question, { columnGap: space.xs }]}>
          <AppText muted>{t(signingUp ? 'sync.haveAccountQ' : 'sync.noAccountQ')}</AppText>
          <TextLink label={t(signingUp ? 'sync.signIn' : 'sync.signUp')} onPress={switchMode} />
        </View>
      </View>
    </View>
  );
}

/**
 * The question and its link wrap, so that a long translation puts the link on the next line.
 */
const styles = StyleSheet.create({
  intro: { alignItems: 'center' },
  centered: { textAlign: 'center' },
  otherWays: { alignItems: 'flex-end' },
  question: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center' },
});
