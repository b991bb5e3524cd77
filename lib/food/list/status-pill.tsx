import { StyleSheet, View } from 'react-native';

import type { ActivityKind } from '@/data/entry/entry';
import type { FoodStatus } from '@/food/food-status';
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import type { IconName } from '@/ui/kit/icons';
import { useTheme } from '@/ui/theme/theme-context';

export const PILL_SIZE = 32;

const LOOKS: Record<FoodStatus, { icon: IconName; kind?: ActivityKind }> = {
  notYet: { icon: 'lock' },
  ok: { icon: 'check', kind: 'diaper' },
  caution: { icon: 'warning', kind: 'growth' },
  tried: { icon: 'thumbUp', kind: 'feed' },
};

/** `compact` leaves only the icon. */
export function StatusPill({ status, compact = false }: { status: FoodStatus; compact?: boolean }) {
  const { t } = useTranslation();
  const { colors, radius, space } = useTheme();
  const { icon, kind } = LOOKS[status];
  const { on, soft } = kind ? colors.activity[kind] : { on: colors.textMuted, soft: colors.surfaceMuted };
  const label = t(`food.status.${status}`);
  const pill = [styles.pill, { borderRadius: radius.pill, backgroundColor: soft }];
  const mark = <Icon name={icon} size="sm" color={on} />;

  if (compact) {
    return (
      <View accessible role="img" aria-label={label} style={pill}>
        {mark}
      </View>
    );
  }
  return (
    <View style={[pill, { gap: space.xs, paddingHorizontal: space.md }]}>
      {mark}
      <AppText variant="caption" color={on} numberOfLines={1}>
        {label}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    minWidth: PILL_SIZE,
    minHeight: PILL_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
