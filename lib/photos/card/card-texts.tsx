/*
 * Draws the words on a card and brings them in. The title, the phrase and the growth line depend
 * on the content, the theme and the scale but not on the clock, so the same element can be both
 * measured and shown. `Appearing` is the part that follows the times, and it wraps a text from
 * outside. The texts ignore the font size set on the device, so that they keep their proportion to
 * the card.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Path } from 'react-native-svg';

import { SharpSvg } from '@/platform/capture/sharp';
import { GALLERY_COLORS } from '@/studio/bunting/gallery';
import { cycled } from '@/studio/drawings/lists';
import { pen } from '@/studio/drawings/outline';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

import type { CardContent } from './card-content';
import { useTimes } from './clock';
import { eased } from './timeline';
import { useCardScale } from './use-card-scale';

/** How wide a capital is at most, in font sizes. */
const LETTER = 0.72;

/** The name in letters of many colours. */
export function Title({ content: { art, age, look } }: { content: CardContent }) {
  const { colors, fontSize, gallery } = useTheme();
  const { width, k } = useCardScale();
  // Normalized first, so that a letter and its accent become one where such a character exists,
  // and split after the capitals are made, because one letter can turn into two, as ß into SS.
  const letters = [...art.name.normalize().toUpperCase()];
  // On a width of 360 with `k` at 1 there are 292 units for the letters: 11 still have the full
  // 34, and 12 get 33.8. An empty name divides by 0, and the minimum then gives 34.
  const size = Math.min(34 * k, (width - 68 * k) / (LETTER * letters.length));
  const colorAt = (index: number) => {
    const kind = cycled(GALLERY_COLORS, index);
    return look.tone === 'vivid' ? gallery.vivid[kind] : colors.activity[kind].depth;
  };
  const pill = {
    marginBottom: 22 * k,
    paddingHorizontal: 16 * k,
    paddingVertical: 6 * k,
    borderRadius: 16 * k,
    backgroundColor: colors.surface,
  };
  const rule = 180 * k;
  return (
    <View style={[styles.pill, pill]}>
      <AppText
        variant="display"
        numberOfLines={1}
        allowFontScaling={false}
        style={{ fontSize: size, lineHeight: 40 * k }}
      >
        {letters.map((letter, index) => (
          <Text key={index} style={{ color: colorAt(index) }}>
            {letter}
          </Text>
        ))}
      </AppText>
      <AppText variant="bodyBold" muted allowFontScaling={false} style={sized(fontSize.body, k)}>
        {age}
      </AppText>
      <SharpSvg width={rule} height={6 * k}>
        <Path
          d={`M${k} ${5 * k}H${rule - k}`}
          {...pen(colors.activity.firsts.base, 2 * k)}
          strokeDasharray={[0.1, 4 * k]}
        />
      </SharpSvg>
    </View>
  );
}

export function Phrase({ content: { phrase, ink } }: { content: CardContent }) {
  const { fontSize } = useTheme();
  const { width, k } = useCardScale();
  return (
    <AppText
      variant="title"
      color={ink.text}
      numberOfLines={3}
      adjustsFontSizeToFit
      minimumFontScale={0.7}
      allowFontScaling={false}
      style={[styles.centred, sized(fontSize.title, k), { maxWidth: width - 36 * k }]}
    >
      {phrase}
    </AppText>
  );
}

export function GrowthLine({ content: { growth, ink } }: { content: CardContent }) {
  return (
    <AppText variant="bodyBold" color={ink.muted} allowFontScaling={false}>
      {growth}
    </AppText>
  );
}

function sized(size: number, k: number) {
  // Below a `k` of 0.8 the text stops shrinking with the card: a size of 20 is 16 at 0.8 and also
  // at 0.5.
  const fontSize = size * Math.max(0.8, k);
  return { fontSize, lineHeight: 1.25 * fontSize };
}

interface AppearingProps {
  start: number;
  duration: number;
  /** How far below its place it begins. */
  from: number;
  children: ReactNode;
}

export function Appearing({ start, duration, from, children }: AppearingProps) {
  // One value drives both the fade and the move, so the text is fully opaque just as it arrives. A
  // negative `from` makes it come down from above.
  const opacity = eased(useTimes().ms, start, duration);
  return <View style={{ opacity, transform: [{ translateY: (1 - opacity) * from }] }}>{children}</View>;
}

const styles = StyleSheet.create({
  pill: { alignItems: 'center' },
  centred: { textAlign: 'center' },
});
