import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { answerOnce } from '@/platform/screen/double-press';

import { AppText, lineHeightOf } from '../kit/app-text';
import { ChunkyButton } from '../kit/chunky-button';
import { Icon } from '../kit/icon';
import type { IconName } from '../kit/icons';
import type { ActivityPalette } from '../theme/theme';
import { useTheme } from '../theme/theme-context';
import { useFieldDim, useFieldLocked } from './field-lock';

const ICON_GAP = 2;

interface ToggleTileProps {
  label: string;
  icon?: IconName;
  /** A drawing in place of the icon. */
  glyph?: ReactNode;
  selected: boolean;
  /** Pale in the colours of its kind while it isn't chosen, for tiles that are of many kinds. */
  tinted?: boolean;
  onPress: () => void;
  palette: ActivityPalette;
  height?: number;
}

/** A tall button that stays in the colours of its kind while it is chosen. Tiles share their row evenly. */
export function ToggleTile({
  label,
  icon,
  glyph,
  selected,
  tinted = false,
  onPress,
  palette,
  height = 76,
}: ToggleTileProps) {
  const theme = useTheme();
  const { colors, iconSize, space } = theme;
  const { fontScale } = useWindowDimensions();
  const locked = useFieldLocked();
  const dim = useFieldDim();

  const color = selected || tinted ? palette.on : colors.textMuted;
  const face = selected ? palette.base : palette.soft;
  const button =
    selected || tinted
      ? { background: face, depthColor: palette.depth, borderColor: face }
      : { background: colors.surface, depthColor: colors.border, borderColor: colors.border };
  // In the middle with a label of one line. A longer one grows downwards: the icons of a row stand side by side.
  const oneLine = iconSize.lg + ICON_GAP + fontScale * lineHeightOf(theme, 'bodyBold');
  const content = {
    gap: glyph ? space.xs : ICON_GAP,
    // Into the button's own margins, which long words need.
    marginHorizontal: space.xs - space.md,
    paddingTop: glyph ? space.sm : Math.max(space.sm, (height - oneLine) / 2),
    paddingBottom: space.sm,
  };

  return (
    <ChunkyButton
      {...button}
      accessibilityLabel={label}
      aria-selected={selected}
      height={height}
      locked={locked}
      onPress={() => answerOnce(onPress)}
      style={[styles.tile, !selected && dim]}
    >
      <View style={[styles.content, content]}>
        {glyph ?? (icon && <Icon name={icon} size="lg" color={color} />)}
        <AppText
          variant="bodyBold"
          color={color}
          // A single word has to fit on its line, or it would be broken in two.
          numberOfLines={label.includes(' ') ? 2 : 1}
          adjustsFontSizeToFit
          minimumFontScale={0.5}
          style={styles.label}
        >
          {label}
        </AppText>
      </View>
    </ChunkyButton>
  );
}

const styles = StyleSheet.create({
  tile: { flex: 1 },
  content: { flex: 1, alignSelf: 'stretch', alignItems: 'center' },
  label: { textAlign: 'center' },
});
