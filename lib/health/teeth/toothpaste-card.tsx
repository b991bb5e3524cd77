/*
 * Shows the fluoride content and the amount of toothpaste for a child's age, both from the one row
 * that `toothpasteFor` picks.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

import { toothpasteFor } from './toothpaste';

export function ToothpasteCard({ birthDate, now }: { birthDate: Date; now: Date }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  // At 40 months the row up to 72 applies: 1000 ppm and `pea`. The amount then becomes part of the
  // text's key, so each amount in the table needs a text under `dental.amount`.
  const { ppm, amount } = toothpasteFor(birthDate, now);
  const palette = colors.activity.firsts;
  return (
    <Card background={palette.soft} style={[styles.row, { gap: space.md }]}>
      <Icon name="tooth" size="lg" color={palette.on} />
      <View style={styles.texts}>
        <AppText variant="bodyBold" color={palette.on}>
          {t('dental.paste', { ppm })}
        </AppText>
        <AppText variant="caption" color={palette.onMuted}>
          {t(`dental.amount.${amount}`)}
        </AppText>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
});
