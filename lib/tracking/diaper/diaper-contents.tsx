/*
 * Shows three tiles for two flags: wet and dirty toggle independently, and dry stands for neither.
 * Nothing is held here; a press reports the new pair and the form passes it back in. A caption
 * appears when both are on.
 */
import { StyleSheet, View } from 'react-native';

import type { DiaperData } from '@/data/entry/entry';
import { useTranslation } from '@/i18n/i18n';
import { ToggleTile } from '@/ui/form/toggle-tile';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

import { DiaperGlyph, type DiaperState } from './diaper-glyph';

/**
 * Replaces the glyph's own default size of 40.
 */
const GLYPH = 38;

type Contents = Pick<DiaperData, 'wet' | 'dirty'>;

interface DiaperContentsProps extends Contents {
  onChange: (contents: Contents) => void;
}

/** Wet, dirty, both, or neither. */
export function DiaperContents({ wet, dirty, onChange }: DiaperContentsProps) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();

  // `contents` is the whole pair after the press, not just the flag that changed. From wet and
  // dirty, pressing dirty gives wet alone; pressing wet then leaves neither, which selects the dry
  // tile. Pressing dry again changes nothing.
  const tile = (state: DiaperState, selected: boolean, contents: Contents) => (
    <ToggleTile
      label={t(`diaper.states.${state}`)}
      glyph={<DiaperGlyph state={state} size={GLYPH} />}
      selected={selected}
      onPress={() => onChange(contents)}
      palette={colors.activity.diaper}
    />
  );
  return (
    <View style={{ gap: space.sm }}>
      <View style={[styles.tiles, { gap: space.sm }]}>
        {tile('wet', wet, { wet: !wet, dirty })}
        {tile('dirty', dirty, { wet, dirty: !dirty })}
        {tile('dry', !wet && !dirty, { wet: false, dirty: false })}
      </View>
      {wet && dirty && (
        <AppText variant="caption" muted style={styles.both}>
          {t('diaper.mixedOn')}
        </AppText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row' },
  both: { textAlign: 'center' },
});
