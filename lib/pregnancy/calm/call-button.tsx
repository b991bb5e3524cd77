/*
 * Offers a button that calls a number, and a ready-made one for emergencies built on it. A press
 * asks the platform to open a tel: link; when that does not succeed, a toast shows the number to
 * dial by hand.
 */
import { StyleSheet } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { openOutside } from '@/platform/links/open-outside';
import { useToast } from '@/ui/frame/toast-context';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

/**
 * Without colours the button keeps its own look, and the icon and label use the theme's colour for
 * text on primary.
 */
interface CallButtonProps {
  number: string;
  label: string;
  background?: string;
  foreground?: string;
  borderColor?: string;
  depthColor?: string;
}

/** Opens the dialer with the number. A device that has none says what to dial. */
export function CallButton({ number, label, foreground, ...look }: CallButtonProps) {
  const { t } = useTranslation();
  const { colors, fonts } = useTheme();
  const { showToast } = useToast();
  // Taken out of the other colours because the icon and the label need it here; the rest goes to
  // the button untouched.
  const color = foreground ?? colors.onPrimary;

  async function call() {
    if (!(await openOutside(`tel:${number}`))) showToast(t('pregnancy.calm.callManually', { number }));
  }

  return (
    <ChunkyButton {...look} accessibilityLabel={label} onPress={() => void call()}>
      <Icon name="phone" color={color} />
      <AppText variant="bodyBold" color={color} style={[styles.label, { fontFamily: fonts.display }]}>
        {label}
      </AppText>
    </ChunkyButton>
  );
}

/** In quiet colours: whoever needs it is frightened enough. */
export function EmergencyButton() {
  // The number is fixed in the code and only the label is translated, so another language does not
  // change what is dialled.
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <CallButton
      number="112"
      label={t('pregnancy.calm.call112')}
      background={colors.surfaceMuted}
      foreground={colors.text}
      borderColor={colors.border}
      depthColor={colors.border}
    />
  );
}

const styles = StyleSheet.create({
  label: { flexShrink: 1, textAlign: 'center' },
});
