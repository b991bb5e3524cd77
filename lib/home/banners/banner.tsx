/*
 * Draws a highlighted box with an icon, a title and free content, for the banners of the home tab.
 * The two callbacks shape it: `onPress` turns the box into a button, and `onClose` lays a close
 * button over its top right corner. It doesn't hide itself; after a close the caller has to stop
 * rendering it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { IconButton } from '@/ui/kit/icon-button';
import { IconColumn } from '@/ui/kit/icon-column';
import type { IconName } from '@/ui/kit/icons';
import { useTheme } from '@/ui/theme/theme-context';

/**
 * Widens the touch area by 12 points on each side, so the small cross is easier to hit: 24 points
 * more in width and in height.
 */
const CLOSE_REACH = 12;

interface BannerProps {
  icon: IconName;
  title: string;
  /** Below the title. */
  children: ReactNode;
  /** Makes the whole banner a button. */
  onPress?: () => void;
  /** Without it the banner stays. */
  onClose?: () => void;
}

/** News about the app itself, on the home tab. */
export function Banner({ icon, title, children, onPress, onClose }: BannerProps) {
  const { t } = useTranslation();
  const { colors, iconSize, radius, space } = useTheme();
  // The same palette colours the icon, the title and the cross; children have to pick fitting
  // colours themselves.
  const palette = colors.meaning.highlight;
  const look = { gap: space.md, padding: space.md, borderRadius: radius.xl, backgroundColor: palette.soft };
  // The title keeps a margin as wide as the cross plus a small gap, so that a long title doesn't
  // run beneath it. Without `onClose` it may use the full width.
  const content = (
    <>
      <IconColumn>
        <IconBubble name={icon} palette={palette} onColor />
      </IconColumn>
      <View style={[styles.texts, { gap: space.xs }]}>
        <AppText
          variant="title"
          color={palette.on}
          style={onClose && { marginRight: iconSize.md + space.sm }}
        >
          {title}
        </AppText>
        {children}
      </View>
    </>
  );
  // The cross is a sibling of the pressable box, not a child, so closing the banner doesn't also
  // set off `onPress`. Coming later in the tree, it lies on top. The outer view is what its
  // absolute position refers to.
  return (
    <View>
      {onPress ? (
        <Pressable
          role="button"
          onPress={onPress}
          style={({ pressed }) => [styles.banner, look, pressed && styles.pressed]}
        >
          {content}
        </Pressable>
      ) : (
        <View style={[styles.banner, look]}>{content}</View>
      )}
      {onClose && (
        <IconButton
          icon="close"
          iconSize="md"
          label={t('common.close')}
          size={iconSize.md}
          color={palette.on}
          hitSlop={CLOSE_REACH}
          onPress={onClose}
          style={[styles.close, { top: space.md, right: space.md }]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { flexDirection: 'row' },
  pressed: { opacity: 0.85 },
  texts: { flex: 1 },
  close: { position: 'absolute' },
});
