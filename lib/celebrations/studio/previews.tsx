/** The small drawings in the menus of a celebration's card. */
import { StyleSheet, View } from 'react-native';
import { Path, Svg } from 'react-native-svg';

import { isPaperBackdrop } from '@/studio/backdrops/backdrop-kinds';
import { BackdropSwatch } from '@/studio/backdrops/share-backdrop';
import { useOpenMenu } from '@/studio/bar/option';
import { Dot } from '@/studio/bar/previews';
import { DesignCard, type DesignCardProps } from '@/studio/designs/design-card';
import { badgePath, type BadgeShape } from '@/studio/drawings/badge-path';
import { times } from '@/studio/drawings/lists';
import { Shape } from '@/studio/drawings/shape';
import type { BurstKind } from '@/studio/festive/sunburst';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { Mascot } from '@/ui/kit/mascot';
import type { PaletteName, ThemeColors } from '@/ui/theme/theme';
import { useTheme } from '@/ui/theme/theme-context';

import type { CardContent } from '../card/card-content';
import type { Background, CelebrationLook, HideableText } from './celebration-look';

/** The one colour that stands for a backdrop. */
export function backdropFill({ activity }: ThemeColors, kind: PaletteName, background?: Background): string {
  // Sky and sunset borrow fixed colours from sleep and feed, so for them the card's own kind has
  // no effect.
  if (background === 'sky') return activity.sleep.soft;
  if (background === 'sunset') return activity.feed.base;
  // Drawn patterns stand on the soft tone. Whatever else arrives here, an undefined background
  // included, gets the full base colour of the kind.
  return background === 'dots' || background === 'stripes' ? activity[kind].soft : activity[kind].base;
}

/**
 * Draws a backdrop's sign for its menu. Paper kinds leave first, through the shared swatch, which
 * also needs the kind and tone of the card; the switch then draws the others from simple pieces in
 * the card's palette.
 */
export function BackdropGlyph({ background, content }: { background: Background; content: CardContent }) {
  const { colors } = useTheme();
  const { depth, onMuted } = content.palette;
  if (isPaperBackdrop(background)) {
    return (
      <BackdropSwatch kind={background} kindColor={content.kind} vivid={content.look.tone === 'vivid'} />
    );
  }
  switch (background) {
    case 'sky':
      return <Icon name="sleep" color={onMuted} />;
    case 'dots':
      return (
        <View style={styles.row}>
          {times(3, (index) => (
            <Dot key={index} size={8} color={depth} />
          ))}
        </View>
      );
    case 'stripes':
      return (
        <View style={styles.row}>
          {times(3, (index) => (
            <View key={index} style={[styles.stripe, { backgroundColor: depth }]} />
          ))}
        </View>
      );
    // Takes its colour from the theme, not from the card's palette, so the disc looks the same on
    // a card of whichever kind.
    case 'sunset':
      return <Dot size={30} color={colors.activity.diaper.base} />;
    case 'gradient':
      return <Dot size={30} color={depth} />;
    default:
      // Both a vivid backdrop and the remaining ones are a disc in the surface colour. Only the
      // opacity, 0.35 against 1, tells them apart.
      return <Dot size={30} color={colors.surface} opacity={background === 'vivid' ? 0.35 : 1} />;
  }
}

/**
 * Bar widths from top to bottom. They also serve as React keys, so a width may not occur twice in
 * one list.
 */
const TEXT_BARS = { phrase: [30, 24, 16], statsIntro: [26, 10] };

/**
 * Shows a text of the card as a pill, two letters or a few bars. A hidden text is dimmed as a
 * whole to 0.4, and its bars once more to 0.5, which leaves them at 0.2 in effect.
 */
export function TextGlyph({ text, shown }: { text: HideableText | 'phrase'; shown: boolean }) {
  const { colors } = useTheme();
  const { accent } = useOpenMenu();
  return (
    <View style={[styles.lines, !shown && styles.hidden]}>
      {text === 'eyebrow' && <View style={[styles.pill, { backgroundColor: colors.surface }]} />}
      {text === 'title' && (
        <AppText variant="title" color={accent.on} allowFontScaling={false}>
          Aa
        </AppText>
      )}
      {(text === 'phrase' || text === 'statsIntro') &&
        TEXT_BARS[text].map((width) => (
          <View
            key={width}
            style={[styles.line, { width, backgroundColor: accent.on, opacity: shown ? 1 : 0.5 }]}
          />
        ))}
    </View>
  );
}

/**
 * Apart from `count`, the fields are spread into the piece's style as they are, so a field added
 * here has to be a valid style.
 */
const RAY = { count: 8, width: 4, height: 16, borderRadius: 2 };
const PETAL = { count: 6, width: 10, height: 16, borderRadius: 6 };

export function BurstGlyph({ burst }: { burst: BurstKind }) {
  const { surface } = useTheme().colors;
  // The order of the transforms matters. The first turn also turns the axis of the shift, so a
  // piece at 90 degrees moves out to the right instead of up; the twist comes last and tilts the
  // piece about its own centre without moving it.
  const around = (degrees: number, out: number, twist = 0) => [
    styles.placed,
    { transform: [{ rotate: `${degrees}deg` }, { translateY: -out }, { rotate: `${twist}deg` }] },
  ];

  function pieces() {
    if (burst === 'rings') {
      // The rings share a centre because they are placed absolutely in a centring box. The
      // largest, 30 wide, needs the style's radius of 15 to be round.
      return [30, 20, 10].map((size) => (
        <View key={size} style={[styles.ring, { width: size, height: size, borderColor: surface }]} />
      ));
    }
    if (burst === 'stars') {
      return times(6, (index) => (
        <View key={index} style={around(60 * index, 12)}>
          <Shape shape="star" size={10} color={surface} />
        </View>
      ));
    }
    // A swirl has no measures of its own: it is the eight rays, each tilted by 20 degrees. A kind
    // that isn't named in this function is drawn as plain rays.
    const { count, ...bar } = burst === 'petals' ? PETAL : RAY;
    // Spreads the pieces evenly over the circle: six petals stand 60 degrees apart, eight rays 45.
    return times(count, (index) => (
      <View
        key={index}
        style={[
          around((360 * index) / count, 10, burst === 'swirl' ? 20 : 0),
          bar,
          { backgroundColor: surface },
        ]}
      />
    ));
  }
  return <View style={styles.burst}>{pieces()}</View>;
}

export function BadgeGlyph({ shape }: { shape: BadgeShape }) {
  const { base, depth } = useTheme().colors.activity.feed;
  // One unit of the view box is one point on the screen. It reaches from -1 to 33, so around a
  // square from 0 to 32 there is room for the outer half of the stroke, 0.75.
  return (
    <Svg width={34} height={34} viewBox="-1 -1 34 34">
      <Path d={badgePath(shape, 16)} fill={base} stroke={depth} strokeWidth={1.5} />
    </Svg>
  );
}

interface CelebrationDesignProps extends DesignCardProps {
  look: CelebrationLook;
  /** The colour that the card has with a design that names none. */
  baseKind: PaletteName;
}

/**
 * Previews a whole design: the backdrop as one flat colour, the mascot in the design's mood, and
 * one shape in the corner. `bg` comes after the spread card props, so it wins over a `bg` among
 * them.
 */
export function CelebrationDesign({ look, baseKind, ...card }: CelebrationDesignProps) {
  const { colors } = useTheme();
  // The corner has room for one shape, and the falling one goes first. With rain that is missing,
  // 'none' or 'party', the look's own shape takes its place, which may be 'none' too and then
  // leaves the corner empty.
  const shape = look.rain && look.rain !== 'none' && look.rain !== 'party' ? look.rain : look.shape;
  return (
    <DesignCard {...card} bg={backdropFill(colors, look.color ?? baseKind, look.background)}>
      <Mascot size={46} mood={look.mood} />
      {shape && shape !== 'none' && (
        <View style={styles.corner}>
          <Shape shape={shape} size={16} color={colors.surface} />
        </View>
      )}
    </DesignCard>
  );
}

/**
 * `burst` centres its children, and the absolute ones in `placed` have no offsets, so they start
 * from the middle. Without that centring the rays would turn about the wrong point.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 4 },
  stripe: { width: 6, height: 26 },
  lines: { alignItems: 'center', gap: 3 },
  hidden: { opacity: 0.4 },
  pill: { width: 34, height: 12, borderRadius: 6, transform: [{ rotate: '-4deg' }] },
  line: { height: 4, borderRadius: 2 },
  burst: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
  placed: { position: 'absolute' },
  ring: { position: 'absolute', borderWidth: 2, borderRadius: 15 },
  corner: { position: 'absolute', top: 8, right: 8 },
});
