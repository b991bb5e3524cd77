/*
 * Shows one tip in full on a card: area and title beside the icon, and the text below without a
 * line limit, unlike the one-line teaser in `TipCard`. It has no state and takes no touches.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { useTheme } from '@/ui/theme/theme-context';

import { type Tip, TIP_AREA_ICON, TIP_AREA_PALETTE } from './tip-stages';

export function WholeTip({ tip: { key, area } }: { tip: Tip }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  // The area picks palette and icon through two separate records, so areas may share one: `care`
  // and `mom` have the same heart in different colours.
  const palette = colors.activity[TIP_AREA_PALETTE[area]];
  return (
    <Card style={{ gap: space.sm }}>
      <View style={[styles.row, { gap: space.md }]}>
        <IconBubble name={TIP_AREA_ICON[area]} palette={palette} />
        <View style={styles.fill}>
          <AppText variant="caption" color={palette.onMuted}>
            {t(`tips.areas.${area}`)}
          </AppText>
          <AppText role="heading" variant="bodyBold">
            {t(`tips.items.${key}.title`)}
          </AppText>
        </View>
      </View>
      <AppText muted>{t(`tips.items.${key}.text`)}</AppText>
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1 },
});
