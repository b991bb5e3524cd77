import { StyleSheet, View } from 'react-native';

import { TEETH } from '@/health/teeth/teeth';
import { useTranslation } from '@/i18n/i18n';
import { BigNumber } from '@/ui/kit/big-number';
import { useTheme } from '@/ui/theme/theme-context';
import { TileBase } from '@/ui/tiles/tile-base';
import { TileHead } from '@/ui/tiles/tile-head';

export function TeethTile({ count }: { count: number }) {
  const { t } = useTranslation();
  const { colors, radius } = useTheme();
  const title = t('teeth.title');
  const share = Math.min(1, count / TEETH.length);
  const round = { borderRadius: radius.pill };
  return (
    <TileBase kind="diaper" href="/teeth" label={title} value={`${count}/${TEETH.length}`}>
      <TileHead kind="diaper" icon="tooth" title={title} arrow>
        <BigNumber kind="diaper" value={String(count)} of={String(TEETH.length)} />
      </TileHead>
      <View style={[styles.bar, round, { backgroundColor: colors.surface }]}>
        <View
          style={[
            styles.bar,
            round,
            { width: `${100 * share}%`, backgroundColor: colors.activity.diaper.onMuted },
          ]}
        />
      </View>
    </TileBase>
  );
}

const styles = StyleSheet.create({
  bar: { height: 10 },
});
