/*
 * Draws a card that sets the number of teeth against the length of `TEETH` and says below it which
 * one to expect. The caption follows from `next` alone: undefined stands for all of them being in.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { useTheme } from '@/ui/theme/theme-context';

import { eruptionOf, shortToothName, TEETH, type Tooth } from './teeth';

/**
 * `eruptionOf` is spread into the parameters of the text, so its `from` and `to`, in months, are
 * names that the translation can use.
 */
export function TeethSummary({ count, next }: { count: number; next: Tooth | undefined }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const palette = colors.activity.firsts;
  return (
    <Card background={palette.base} style={[styles.row, { gap: space.md, padding: space.md }]}>
      <IconBubble name="sparkles" palette={palette} size="lg" onColor />
      <View style={styles.texts}>
        <AppText variant="title" color={palette.on}>
          {t('teeth.count', { count, total: TEETH.length })}
        </AppText>
        <AppText variant="caption" color={palette.onMuted}>
          {next ? t('teeth.next', { name: shortToothName(next, t), ...eruptionOf(next) }) : t('teeth.all')}
        </AppText>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
});
