/*
 * Draws the top line of the home, with a mascot that sleeps in the dark scheme and is happy in any
 * other. Name and detail come from the caller and pass through to ProfileLine; children stand
 * between that line and the switch button, which reads the babies itself and pushes the route to
 * their list.
 */
import { router } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { useData } from '@/data/data-context';
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { IconButton } from '@/ui/kit/icon-button';
import { Mascot } from '@/ui/kit/mascot';
import { useTheme } from '@/ui/theme/theme-context';

interface HomeHeaderProps extends ProfileLineProps {
  children?: ReactNode;
}

/** Whose diary it is, with the way to another one. */
export function HomeHeader({ children, ...profile }: HomeHeaderProps) {
  const { scheme, space } = useTheme();
  return (
    <View style={[styles.row, { gap: space.md }]}>
      <Mascot size={56} mood={scheme === 'dark' ? 'sleeping' : 'happy'} />
      <ProfileLine {...profile} />
      {children}
      <ProfileSwitchButton />
    </View>
  );
}

interface ProfileLineProps {
  name: string;
  detail: string;
}

export function ProfileLine({ name, detail }: ProfileLineProps) {
  // Above a scale of 1 the detail may take two lines, at 1 or below just one. Text that still
  // doesn't fit shrinks to no less than 70 percent, so a size of 14 could go down to 9.8 before it
  // is cut off.
  const { fontScale } = useWindowDimensions();
  // What comes later beside it would break the line, and move the whole home under a thumb.
  const lines = fontScale > 1 ? 2 : 1;
  return (
    <View style={styles.profile}>
      <AppText role="heading" variant="display" oneLine>
        {name}
      </AppText>
      <AppText variant="caption" muted numberOfLines={lines} adjustsFontSizeToFit minimumFontScale={0.7}>
        {detail}
      </AppText>
    </View>
  );
}

/** Only where there is another baby. */
export function ProfileSwitchButton() {
  const { t } = useTranslation();
  const { colors, minTouch, shadow } = useTheme();
  const { babies } = useData();
  // With no baby or one there is nowhere to switch to. The check follows the hooks, since the
  // count can change between renders.
  if (babies.length < 2) return null;
  return (
    <IconButton
      icon="chevronDown"
      iconSize="md"
      label={t('babies.switch')}
      size={minTouch}
      color={colors.text}
      background={colors.surface}
      onPress={() => router.push('/babies')}
      style={{ boxShadow: shadow }}
    />
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  profile: { flex: 1 },
});
