/*
 * Draws one tool as a large card in the colours of its kind, and a press opens the screen at href.
 * What it shows depends on the row: with big there is a number in place of the arrow, and with of
 * as well a progress bar.
 */
import { StyleSheet } from 'react-native';

import { Pressable } from '@/platform/screen/pressable';
import { shownName } from '@/platform/screen/shown-name';
import { BigNumber } from '@/ui/kit/big-number';
import { Card } from '@/ui/kit/card';
import { openScreen } from '@/ui/kit/open-screen';
import { ProgressBar } from '@/ui/kit/progress-bar';
import { useTheme } from '@/ui/theme/theme-context';
import { TileHead } from '@/ui/tiles/tile-head';

import type { ToolRow } from './tool-rows';

/** The first row of a section, larger than the others. */
export function FeaturedRow({ kind, icon, title, hint, big, of, href }: ToolRow) {
  const { colors, space } = useTheme();
  const palette = colors.activity[kind];
  // Both big and of are used as text first: 3 and 10 are given to screen readers as 3/10, then
  // turned into numbers for the bar. Without of, big is given by itself.
  return (
    <Pressable
      role="button"
      {...shownName(title, hint)}
      aria-valuetext={big && of ? `${big}/${of}` : big}
      onPress={() => openScreen(href)}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <Card background={palette.soft} style={{ gap: space.md, paddingHorizontal: space.md }}>
        <TileHead kind={kind} icon={icon} title={title} subtitle={hint} subtitleLines={2} arrow={!big}>
          {big && <BigNumber kind={kind} value={big} of={of} />}
        </TileHead>
        {of && <ProgressBar label={title} value={Number(big)} max={Number(of)} color={palette.base} />}
      </Card>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pressed: { opacity: 0.85 },
});
