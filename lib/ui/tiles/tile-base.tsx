import type { Href } from 'expo-router';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { Pressable } from '@/platform/screen/pressable';

import { Card } from '../kit/card';
import { openScreen } from '../kit/open-screen';
import type { PaletteName } from '../theme/theme';
import { useTheme } from '../theme/theme-context';

interface TileBaseProps {
  kind: PaletteName;
  href: Href;
  /** For screen readers, which read nothing of what is inside: its name, and what it sums up. */
  label: string;
  value?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A large card in the colours of a kind that opens a screen. */
export function TileBase({ kind, href, label, value, style, children }: TileBaseProps) {
  const { colors, motion, radius, space } = useTheme();
  return (
    <Pressable role="button" aria-label={label} aria-valuetext={value} onPress={() => openScreen(href)}>
      {({ pressed }) => (
        <Card
          background={colors.activity[kind].base}
          style={[
            { gap: space.md, padding: space.md, borderRadius: radius.xl },
            pressed && { transform: [{ scale: motion.pressScale }] },
            style,
          ]}
        >
          {children}
        </Card>
      )}
    </Pressable>
  );
}
