/*
 * Shows a food's status as a coloured pill. The status picks the icon, the colour pair and the
 * translated label, and the compact and full forms share one icon element and one base style. The
 * full form adds the label as visible text with padding around it.
 */
import { StyleSheet, View } from 'react-native';

import type { FoodStatus } from '@/food/food-status';
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import type { IconName } from '@/ui/kit/icons';
import { useTheme } from '@/ui/theme/theme-context';

export const PILL_SIZE = 32;

const ICONS: Record<FoodStatus, IconName> = {
  notYet: 'lock',
  ok: 'check',
  caution: 'warning',
  tried: 'thumbUp',
};

/** `compact` leaves only the icon. */
export function StatusPill({ status, compact = false }: { status: FoodStatus; compact?: boolean }) {
  const { t } = useTranslation();
  const { colors, radius, space } = useTheme();
  // `on` colours the icon and the text, `soft` the background behind them.
  const { on, soft } = {
    notYet: { on: colors.textMuted, soft: colors.surfaceMuted },
    ok: colors.meaning.safe,
    caution: colors.meaning.caution,
    tried: colors.activity.feed,
  }[status];
  const label = t(`food.status.${status}`);
  const pill = [styles.pill, { borderRadius: radius.pill, backgroundColor: soft }];
  const mark = <Icon name={ICONS[status]} size="sm" color={on} />;

  // An icon alone has no words for a screen reader, so here the view itself carries the label.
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
