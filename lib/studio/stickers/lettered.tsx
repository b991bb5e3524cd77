/*
 * Draws the stickers that carry text: the baby's name on tiles, its first letter on a toy block,
 * and a speech bubble. Names go through `capitalsOf`, and text is set by `Lettering`, whose sizes
 * are shares of the sticker's.
 */
import { StyleSheet, View } from 'react-native';
import { Path } from 'react-native-svg';

import { SharpSvg } from '@/platform/capture/sharp';
import { AppText, type AppTextProps } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

import { galleryPalette } from '../bunting/gallery';
import { ink } from '../drawings/outline';
import { Toy } from './toys';

/** By code point: half an emoji is no letter. */
function capitalsOf(name: string): string[] {
  // `normalize` joins a letter and its accent where one code point exists for both, so they share
  // a tile. Capitals can be more than the letters they come from: "ß" gives two. An empty name
  // gives no letters, and so no tiles and a bare block.
  return [...name.normalize().toUpperCase().replace(/\s/g, '')];
}

/** Part of a drawing, and so of the drawing's size, whatever size of text the phone is set to. */
function Lettering({ size, line, ...text }: AppTextProps & { size: number; line: number }) {
  // Both come after the spread, so a caller can't change them through `text`.
  return (
    <AppText
      {...text}
      allowFontScaling={false}
      style={[styles.centred, { fontSize: size, lineHeight: line }]}
    />
  );
}

/** The first four letters of the name, each on a tile. */
export function LetterTiles({ name, size }: { name: string; size: number }) {
  const theme = useTheme();
  const { surface } = theme.colors;
  // At size 100 three tiles and two gaps take 3 × 42 + 2 × 4 = 134 of the 150. A fourth doesn't
  // fit and wraps to a second row; the two rows take 88 of the 100.
  const tile = {
    width: 0.42 * size,
    height: 0.42 * size,
    borderRadius: 0.08 * size,
    borderWidth: 0.035 * size,
    borderColor: surface,
  };
  return (
    <View style={[styles.tiles, { width: 1.5 * size, height: size, gap: 0.04 * size }]}>
      {capitalsOf(name)
        .slice(0, 4)
        .map((letter, i) => {
          const { base, on } = galleryPalette(theme, i + 3);
          const transform = [{ rotate: i % 2 === 0 ? '-6deg' : '8deg' }];
          return (
            <View key={i} style={[styles.middle, tile, { backgroundColor: base, transform }]}>
              <Lettering variant="title" color={on} size={0.28 * size} line={0.34 * size}>
                {letter}
              </Lettering>
            </View>
          );
        })}
    </View>
  );
}

/**
 * The toy alone gives the outer view its size, since the letter is placed absolutely. It comes
 * second in order to lie on the block.
 */
export function LetterBlock({ name, size }: { name: string; size: number }) {
  const { depth } = useTheme().colors.activity.diaper;
  return (
    <View>
      <Toy kind="block" size={size} />
      <View style={[styles.placed, { left: 0.22 * size, top: 0.36 * size, width: 0.42 * size }]}>
        <Lettering variant="title" color={depth} size={0.32 * size} line={0.42 * size}>
          {capitalsOf(name)[0]}
        </Lettering>
      </View>
    </View>
  );
}

const BALLOON =
  'M75 6C114 6 144 21 144 43C144 65 114 80 76 80Q66 92 52 96Q57 87 55 78.5C26 74 6 60 6 43C6 21 36 6 75 6Z';

export function SpeechBubble({ text, size }: { text: string; size: number }) {
  const { colors } = useTheme();
  // The same box serves the drawing and the text. `BALLOON` is drawn twice, the second time with
  // its stroke in the text's colour. The tail hangs below the body, so the words are centred with
  // a margin under them: 14 at size 100, which lifts them by 7.
  const box = { width: 1.5 * size, height: size };
  return (
    <View style={[styles.middle, box]}>
      <SharpSvg {...box} viewBox="-8 -8 166 116" style={styles.placed}>
        <Path d={BALLOON} {...ink(colors.surface, 15)} />
        <Path d={BALLOON} {...ink(colors.surface, 3)} stroke={colors.text} />
      </SharpSvg>
      <View style={{ maxWidth: 1.2 * size, marginBottom: 0.14 * size }}>
        <Lettering variant="bodyBold" numberOfLines={2} size={0.19 * size} line={0.23 * size}>
          {text}
        </Lettering>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { textAlign: 'center' },
  middle: { alignItems: 'center', justifyContent: 'center' },
  placed: { position: 'absolute' },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', alignContent: 'center' },
});
