/*
 * Draws the ways of dating a pregnancy as a row of round tiles that act as one radio group. The
 * chosen method lives with the parent: value marks the tile whose method equals it, and a press
 * reports its method through onChange. While the field is locked, the tiles take no press.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { useFieldLocked } from '@/ui/form/field-lock';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

import type { DatingMethod } from './pregnancy-draft';

const TILE = 60;
const RING = 3;

/**
 * The method is also the last part of the label's key, so 'ivf' reads pregnancy.form.methods.ivf.
 */
const METHODS = [
  { method: 'lmp', icon: 'dueDate' },
  { method: 'ultrasound', icon: 'pregnancy' },
  { method: 'ivf', icon: 'sparkles' },
  { method: 'manual', icon: 'edit' },
] as const;

/** How the due date is worked out. */
export function MethodTiles({
  value,
  onChange,
}: {
  value: DatingMethod;
  onChange: (method: DatingMethod) => void;
}) {
  const { t } = useTranslation();
  const { colors, shadow, space } = useTheme();
  const locked = useFieldLocked();
  const palette = colors.activity.pregnancy;
  // The ring lies inside the tile's fixed 60, so choosing a method narrows the inner space to 54
  // but doesn't move the neighbours.
  const chosen = { backgroundColor: palette.soft, borderWidth: RING, borderColor: palette.on };
  const plain = { backgroundColor: colors.surface, boxShadow: shadow };

  return (
    <View role="radiogroup" aria-label={t('pregnancy.form.method')} style={[styles.row, { gap: space.xs }]}>
      {METHODS.map(({ method, icon }) => {
        const selected = method === value;
        const label = t(`pregnancy.form.methods.${method}`);
        return (
          <Pressable
            key={method}
            role="radio"
            aria-label={label}
            aria-checked={selected}
            disabled={locked}
            onPress={() => onChange(method)}
            style={[styles.method, { gap: space.xs }]}
          >
            <View style={[styles.tile, selected ? chosen : plain]}>
              <Icon name={icon} size="lg" color={selected ? palette.on : colors.textMuted} />
            </View>
            <AppText
              variant="caption"
              muted={!selected}
              oneLine
              maxFontSizeMultiplier={1.2}
              style={styles.label}
            >
              {label}
            </AppText>
          </Pressable>
        );
      })}
    </View>
  );
}

/**
 * A radius of half the tile, 30, makes it a circle. The methods split the row evenly and the label
 * is stretched to its column, which is the width that its single line has to fit.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  method: { flex: 1, alignItems: 'center' },
  tile: { width: TILE, height: TILE, borderRadius: TILE / 2, alignItems: 'center', justifyContent: 'center' },
  label: { alignSelf: 'stretch', textAlign: 'center' },
});
