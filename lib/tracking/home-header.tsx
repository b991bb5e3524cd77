/*
 * Draws the top line of the home: the mascot, the baby's name with a line of detail, whatever the
 * caller adds, and the button to the list of babies. The caller decides the mood and the texts,
 * while the button looks up the babies itself. ProfileLine and ProfileSwitchButton are exported,
 * so they can also stand without the header.
 */
import { router } from 'expo-router';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { useData } from '@/data/data-context';
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { Mascot } from '@/ui/kit/mascot';
import type { MascotMood } from '@/ui/kit/mascot-face';
import { useTheme } from '@/ui/theme/theme-context';

interface HomeHeaderProps extends ProfileLineProps {
  mood: MascotMood;
  children?: ReactNode;
}

/** Whose diary it is, with the way to another one. */
export function HomeHeader({ mood, children, ...profile }: HomeHeaderProps) {
  // What is left in `profile` after mood and children is just the name and detail that ProfileLine
  // takes. That line has flex 1, so it fills the free width and pushes the rest to the end.
  const { space } = useTheme();
  return (
    <View style={[styles.row, { gap: space.md }]}>
      <Mascot size={56} mood={mood} />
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
  return (
    <View style={styles.profile}>
      <AppText role="heading" variant="display" oneLine>
        {name}
      </AppText>
      <AppText variant="caption" muted numberOfLines={2}>
        {detail}
      </AppText>
    </View>
  );
}

/** Only where there is another baby. */
export function ProfileSwitchButton() {
  const { t } = useTranslation();
  const { colors, minTouch, radius, shadow } = useTheme();
  const { babies } = useData();
  // Below the hooks, whose number must not change when a second baby is added.
  if (babies.length < 2) return null;

  const circle = {
    width: minTouch,
    height: minTouch,
    borderRadius: radius.pill,
    backgroundColor: colors.surface,
    boxShadow: shadow,
  };
  return (
    <Pressable
      role="button"
      aria-label={t('babies.switch')}
      onPress={() => router.push('/babies')}
      style={({ pressed }) => [styles.switch, circle, pressed && styles.pressed]}
    >
      <Icon name="chevronDown" color={colors.text} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  profile: { flex: 1 },
  switch: { alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.7 },
});
