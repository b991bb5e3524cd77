/*
 * Draws the two marks that show the verdict on a food: a disc behind its drawing and a badge with
 * icon and word. Both look the verdict up in VERDICT_LOOKS and use its kind to pick a palette from
 * the theme, so disc and badge agree in a tile as in a sheet.
 */
import { StyleSheet, View } from 'react-native';

import { FoodGlyph } from '@/food/glyphs/food-glyph';
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

import { type PregnancyFood, VERDICT_LOOKS } from './pregnancy-foods';

/**
 * The drawing must fit inside the round disc: 10 are left on each side of the small one, 12 of the
 * large.
 */
const SIZES = { small: { disc: 64, drawing: 44 }, large: { disc: 80, drawing: 56 } };

interface MarkProps {
  food: PregnancyFood;
  /** For its sheet. */
  large?: boolean;
}

/** A food's drawing, on the colour of its verdict. */
export function FoodDisc({ food, large }: MarkProps) {
  const { colors, radius } = useTheme();
  const { disc, drawing } = SIZES[large ? 'large' : 'small'];
  const backgroundColor = colors.activity[VERDICT_LOOKS[food.verdict].kind].soft;
  return (
    <View style={[styles.centred, { width: disc, height: disc, borderRadius: radius.pill, backgroundColor }]}>
      <FoodGlyph look={food.look} size={drawing} />
    </View>
  );
}

/**
 * The word and the icon tell the verdict to those who can't tell the colours apart.
 */
export function VerdictBadge({ food: { verdict }, large }: MarkProps) {
  const { t } = useTranslation();
  const { colors, radius, space } = useTheme();
  const { icon, kind } = VERDICT_LOOKS[verdict];
  // The pill is filled with the base, so icon and text take the colour meant to lie on it.
  const { base, on } = colors.activity[kind];
  const pill = {
    gap: space.xs,
    paddingVertical: space.xs,
    paddingHorizontal: large ? space.md : space.sm,
    borderRadius: radius.pill,
    backgroundColor: base,
  };
  return (
    <View style={[styles.centred, pill, large ? styles.large : styles.compact]}>
      <Icon name={icon} size="sm" color={on} />
      <AppText variant={large ? 'bodyBold' : 'tag'} color={on} oneLine style={styles.text}>
        {t(`pregnancy.food.verdicts.${verdict}`)}
      </AppText>
    </View>
  );
}

/**
 * The width limit of the compact badge and the shrinking text belong together: a long verdict
 * gives way inside the tile instead of sticking out.
 */
const styles = StyleSheet.create({
  centred: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  large: { alignSelf: 'flex-start' },
  // At the foot of its tile, in line with its neighbour's.
  compact: { marginTop: 'auto', maxWidth: '100%' },
  text: { flexShrink: 1 },
});
