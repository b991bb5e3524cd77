/*
 * Draws a card with an icon and its texts, and below them whatever controls the caller passes as
 * children. `HomeTile` settles the frame and whether the upper part can be pressed, and `Texts`
 * fills that part. A value given as a string is drawn as it is, while a function goes to
 * `TickingText`, which asks it for the text as time passes.
 */
import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { Breathing } from '@/ui/kit/breathing';
import { Card } from '@/ui/kit/card';
import { IconBubble } from '@/ui/kit/icon-bubble';
import type { IconName } from '@/ui/kit/icons';
import { TickingText } from '@/ui/kit/ticking-text';
import type { PaletteName } from '@/ui/theme/theme';
import { useTheme } from '@/ui/theme/theme-context';

/** What a tile of the home says. */
export interface TileTexts {
  icon: IconName;
  /** Something runs. */
  active?: boolean;
  label: string;
  /** A function for what follows the seconds. */
  value: string | ((now: number) => string);
  caption?: string;
  /**
   * Further lines below the caption. The text of a line is its React key, so no two may be the
   * same.
   */
  more?: readonly string[];
}

interface HomeTileProps extends TileTexts {
  kind: PaletteName;
  /** Without it the tile only shows. */
  onPress?: () => void;
  /** What can be done, below the texts. */
  children?: ReactNode;
}

/** A large card in the colours of its kind, to be read from arm's length. */
export function HomeTile({ kind, onPress, children, ...texts }: HomeTileProps) {
  const { colors, radius, space } = useTheme();
  // The padding sits on the inner part rather than on the card, so the press area reaches the
  // card's edges. With children below, the bottom padding is smaller, since their own container
  // adds the space at the end.
  const look = [
    styles.body,
    {
      gap: space.md,
      paddingHorizontal: space.md,
      paddingTop: space.lg,
      paddingBottom: children ? space.md : space.lg,
    },
  ];
  // Built once and used in both branches, so a tile looks the same whether or not it can be
  // pressed.
  const content = <Texts kind={kind} {...texts} />;
  // The children stand beside the pressable part, not inside it. Otherwise their buttons would be
  // nested in another button, for touch and for screen readers alike.
  return (
    <Card background={colors.activity[kind].base} style={{ borderRadius: radius.xl, padding: 0 }}>
      {onPress ? (
        <Pressable role="button" onPress={onPress} style={({ pressed }) => [look, pressed && styles.pressed]}>
          {content}
        </Pressable>
      ) : (
        <View accessible style={look}>
          {content}
        </View>
      )}
      {children && <View style={{ paddingHorizontal: space.md, paddingBottom: space.lg }}>{children}</View>}
    </Card>
  );
}

function Texts({
  kind,
  icon,
  active = false,
  label,
  value,
  caption,
  more = [],
}: TileTexts & { kind: PaletteName }) {
  const palette = useTheme().colors.activity[kind];
  // The caption may take more lines as the type grows: two at a scale of 1, and at 1.3
  // `Math.ceil(2.6)` gives three.
  const { fontScale } = useWindowDimensions();
  // Shared by the still and the ticking value, which therefore can't drift apart in looks. `as
  // const` keeps 'display' a literal type; as a plain string it wouldn't fit the `variant` prop.
  const valueLook = {
    variant: 'display',
    color: palette.on,
    oneLine: true,
    minimumFontScale: 0.6,
  } as const;
  return (
    <>
      <Breathing active={active}>
        <IconBubble name={icon} palette={palette} size="lg" onColor />
      </Breathing>
      <View style={styles.texts}>
        <AppText variant="label" color={palette.onMuted}>
          {label}
        </AppText>
        {typeof value === 'string' ? (
          <AppText {...valueLook}>{value}</AppText>
        ) : (
          <TickingText {...valueLook} textAt={value} />
        )}
        {caption && (
          <AppText variant="caption" color={palette.onMuted} numberOfLines={Math.ceil(2 * fontScale)}>
            {caption}
          </AppText>
        )}
        {more.map((line) => (
          <AppText key={line} variant="caption" color={palette.onMuted}>
            {line}
          </AppText>
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  body: { flexDirection: 'row' },
  pressed: { opacity: 0.7 },
  texts: { flex: 1 },
});
