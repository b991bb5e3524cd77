import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { IconButton } from '@/ui/kit/icon-button';
import { IconColumn } from '@/ui/kit/icon-column';
import type { IconName } from '@/ui/kit/icons';
import { Mascot } from '@/ui/kit/mascot';
import type { MascotMood } from '@/ui/kit/mascot-face';
import { useTheme } from '@/ui/theme/theme-context';
import { openScreen } from '../kit/open-screen';

/** Whose diary it is, with the way to another one. */
export function HomeHeader({ mood = 'happy', ...profile }: ProfileLineProps & { mood?: MascotMood }) {
  const { scheme, space } = useTheme();
  return (
    <View style={[styles.row, { gap: space.md }]}>
      <HeaderMascot mood={scheme === 'dark' ? 'sleeping' : mood} />
      <ProfileLine {...profile} />
      <ProfileSwitchButton />
    </View>
  );
}

/** Above the icons of the tiles, and the name above their texts. */
export function HeaderMascot({ mood }: { mood?: MascotMood }) {
  const { space } = useTheme();
  return (
    <View style={{ paddingLeft: space.md }}>
      <IconColumn>
        <Mascot size={56} mood={mood} />
      </IconColumn>
    </View>
  );
}

interface ProfileLineProps {
  name: string;
  detail: string;
  /** What has to be known before anything is logged. */
  notice?: string | null;
  /** Stands beside the name: it may come later, and would break the detail anew and move the whole home. */
  children?: ReactNode;
}

export function ProfileLine({ name, detail, notice, children }: ProfileLineProps) {
  const { space } = useTheme();
  return (
    <View style={styles.fill}>
      <View style={[styles.row, { gap: space.sm }]}>
        <AppText role="heading" variant="display" oneLine style={styles.fill}>
          {name}
        </AppText>
        {children}
      </View>
      {notice && (
        <AppText variant="caption" muted>
          {notice}
        </AppText>
      )}
      <AppText variant="caption" muted numberOfLines={2}>
        {detail}
      </AppText>
    </View>
  );
}

/** Only where there is another baby. */
export function ProfileSwitchButton() {
  const { t } = useTranslation();
  const { babies } = useData();
  if (babies.length < 2) return null;
  return <HeaderButton icon="chevronDown" label={t('babies.switch')} onPress={() => openScreen('/babies')} />;
}

/** The round button at the end of a tab's first line. */
export function HeaderButton(button: { icon: IconName; label: string; onPress: () => void }) {
  const { colors, minTouch, shadow } = useTheme();
  return (
    <IconButton
      {...button}
      iconSize="md"
      size={minTouch}
      color={colors.text}
      background={colors.surface}
      style={{ boxShadow: shadow }}
    />
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1 },
});
