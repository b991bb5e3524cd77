/*
 * Shows the stored milk on one card: the sum in large type, and below it the fridge and the
 * freezer side by side. The totals are in millilitres and are formatted in the user's unit here.
 * With 105 in the fridge and 200 in the freezer, the top line stands for 305.
 */
import { StyleSheet, View } from 'react-native';

import type { StashPlace } from '@/data/entry/entry';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { useTheme } from '@/ui/theme/theme-context';

/** How much milk there is, in all and in each place. */
export function StashSummary({ totals }: { totals: Record<StashPlace, number> }) {
  const { t } = useTranslation();
  const { formatVolume } = useSettings();
  const { colors, space } = useTheme();
  const palette = colors.activity.pump;
  return (
    <Card background={palette.base} style={{ gap: space.md }}>
      <View style={[styles.row, { gap: space.md }]}>
        <IconBubble name="pump" palette={palette} size="lg" onColor />
        <AppText variant="hero" color={palette.on} oneLine style={styles.column}>
          {formatVolume(totals.fridge + totals.freezer)}
        </AppText>
      </View>
      <View style={[styles.row, { gap: space.md }]}>
        {(['fridge', 'freezer'] as const).map((place) => (
          <View key={place} style={styles.column}>
            <AppText variant="caption" color={palette.onMuted} oneLine>
              {t(`stash.place.${place}`)}
            </AppText>
            <AppText variant="title" color={palette.on} oneLine>
              {formatVolume(totals[place])}
            </AppText>
          </View>
        ))}
      </View>
    </Card>
  );
}

/**
 * The equal flex gives both places the same width, however long their amounts are, and lets the
 * sum fill the row beside the icon.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  column: { flex: 1 },
});
