/*
 * Draws the Google button and, below it, a divider with a word between two lines. Pressing only
 * calls `onPress`; the sign-in itself is the caller's.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { useTheme } from '@/ui/theme/theme-context';

import { GoogleLogo } from './google-logo';

/** With the "or" that parts it from the form below. */
export function GoogleButton({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation();
  const { colors, fonts, space } = useTheme();
  // One element, placed on both sides of the word.
  const line = <View style={[styles.line, { backgroundColor: colors.border }]} />;
  // The label is passed separately because the button's content is a logo and a text of its own.
  return (
    <View style={{ gap: space.md }}>
      <ChunkyButton variant="secondary" height={52} accessibilityLabel={t('sync.google')} onPress={onPress}>
        <GoogleLogo />
        <AppText variant="bodyBold" style={[styles.label, { fontFamily: fonts.display }]}>
          {t('sync.google')}
        </AppText>
      </ChunkyButton>
      <View style={[styles.divider, { gap: space.md }]}>
        {line}
        <AppText variant="caption" muted>
          {t('sync.or')}
        </AppText>
        {line}
      </View>
    </View>
  );
}

/**
 * The lines share the width that the word leaves, and the label may shrink beside the logo.
 */
const styles = StyleSheet.create({
  label: { flexShrink: 1 },
  divider: { flexDirection: 'row', alignItems: 'center' },
  line: { flex: 1, height: 1 },
});
