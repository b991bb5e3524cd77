/*
 * Shows two tiles that together stand for three methods: one lit tile is that method alone, and
 * both lit are a combined feed. The component keeps no state; a press goes to the parent, which
 * passes the resulting method back in. The caption below changes with it.
 */
import { StyleSheet, View } from 'react-native';

import type { FeedMethod } from '@/data/entry/entry';
import { useTranslation } from '@/i18n/i18n';
import { ToggleTile } from '@/ui/form/toggle-tile';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

import { FeedGlyph } from './feed-glyph';
import type { MilkMethod } from './feed-method';

/**
 * The literal types let one value serve as the glyph's kind, as part of the text key and as the
 * tile that is reported.
 */
const TILES = ['breast', 'bottle'] as const;
const GLYPH_SIZE = 38;

interface FeedMethodTilesProps {
  method: FeedMethod;
  /**
   * Gets the tile that was pressed, which isn't always the next method: a press on breast during a
   * combined feed leaves the bottle.
   */
  onPress: (tile: MilkMethod) => void;
}

/** Breast, bottle, or both in one feed. */
export function FeedMethodTiles({ method, onPress }: FeedMethodTilesProps) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  return (
    <View style={{ gap: space.sm }}>
      <View style={[styles.row, { gap: space.md }]}>
        {TILES.map((tile) => (
          <ToggleTile
            key={tile}
            label={t(`feed.${tile}`)}
            glyph={<FeedGlyph kind={tile} size={GLYPH_SIZE} />}
            selected={method === tile || method === 'combined'}
            onPress={() => onPress(tile)}
            palette={colors.activity.feed}
          />
        ))}
      </View>
      <AppText variant="caption" muted style={styles.hint}>
        {t(method === 'combined' ? 'feed.combinedOn' : 'feed.combinedHint')}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  hint: { textAlign: 'center' },
});
