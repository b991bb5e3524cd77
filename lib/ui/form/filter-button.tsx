/*
 * A round button that opens the filters and shows how many of them are on. The count comes from
 * the parent and decides everything: at 0 the button is plain, and above 0 it is filled, carries a
 * badge and tells screen readers the number.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';

import { AppText } from '../kit/app-text';
import { Icon } from '../kit/icon';
import type { ActivityPalette } from '../theme/theme';
import { useTheme } from '../theme/theme-context';

const BADGE = 18;

interface FilterButtonProps {
  /** How many filters are on. */
  active: number;
  palette?: ActivityPalette;
  onPress: () => void;
}

export function FilterButton({ active, palette, onPress }: FilterButtonProps) {
  const { t } = useTranslation();
  const { colors, minTouch, radius, shadow } = useTheme();

  // Colours for the filled state only. The palette of an activity replaces the theme's primary
  // colours as a whole set, so that face, icon, badge and count keep matching each other.
  const on = palette
    ? { face: palette.soft, icon: palette.on, badge: palette.base, count: palette.on }
    : { face: colors.primary, icon: colors.onPrimary, badge: colors.surface, count: colors.text };
  const button = {
    width: minTouch,
    minHeight: minTouch,
    borderRadius: radius.pill,
    backgroundColor: active > 0 ? on.face : colors.surface,
    boxShadow: shadow,
  };

  // The badge is tested with active > 0 and not with active alone, because React would render a
  // bare 0, and React Native doesn't accept text outside a text component.
  return (
    <Pressable
      role="button"
      aria-label={t('common.filters')}
      aria-valuetext={active > 0 ? String(active) : undefined}
      onPress={onPress}
      style={({ pressed }) => [styles.button, button, pressed && styles.pressed]}
    >
      <Icon name="filter" color={active > 0 ? on.icon : colors.text} />
      {active > 0 && (
        <View style={[styles.badge, { borderRadius: radius.pill, backgroundColor: on.badge }]}>
          <AppText variant="tag" color={on.count}>
            {active}
          </AppText>
        </View>
      )}
    </Pressable>
  );
}

/**
 * The badge lies over the corner, so the icon stays centred when it appears. It is at least 18
 * wide and grows with a longer number.
 */
const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.7 },
  badge: { position: 'absolute', top: 4, right: 4, minWidth: BADGE, alignItems: 'center' },
});
