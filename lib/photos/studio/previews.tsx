/** The small drawings in the menus of a photo card. */
import { StyleSheet, View, type ViewStyle } from 'react-native';

import { useOpenMenu } from '@/studio/bar/option';
import { galleryAccent } from '@/studio/bunting/gallery';
import { DesignCard, type DesignCardProps } from '@/studio/designs/design-card';
import { cycled } from '@/studio/drawings/lists';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import type { Theme } from '@/ui/theme/theme';
import { useTheme } from '@/ui/theme/theme-context';
import { styleOf } from '@/ui/theme/theme-styles';

import { type CardContent, frameTint } from '../card/card-content';
import { type PhotoLabel, type PhotoLayout, type PhotoLook, withDefaults } from '../card/photo-look';
import { POLAROID_W } from '../polaroid/frames';
import type { HoldKind } from '../polaroid/hold';
import { Polaroid } from '../polaroid/polaroid';

/**
 * Backdrops whose tile takes the base shade of the chosen colour. Any other that gets as far as
 * the last line of tileColor takes the soft shade.
 */
const STRONG_BACKDROPS = ['solid', 'gradient', 'stripes', 'fullStars', 'fullWaves', 'fullZigzag'];
/**
 * `colorful` needs no entry, since LabelGlyph draws letters for it instead of an icon.
 */
const LABEL_ICONS = { nameAge: 'captions', name: 'phrase', age: 'baby', date: 'history' } as const;

/** The one colour that stands for a look's backdrop. */
function tileColor({ background = 'sky', color = 'sleep' }: PhotoLook, { colors, styleId }: Theme): string {
  const { activity } = colors;
  // The four backdrops tested by name ignore `color`, so they are settled before the list is
  // looked at. Night comes from the dark variant of the style, whichever variant is on screen. An
  // empty look defaults to sky and gives `activity.sleep.soft`, while `{ background: 'stripes' }`
  // falls through to the list and gives `activity.sleep.base`.
  if (background === 'night') return styleOf(styleId).dark.colors.background;
  if (background === 'sunset') return activity.feed.base;
  if (background === 'nursery') return activity.growth.soft;
  if (background === 'sky') return activity.sleep.soft;
  return STRONG_BACKDROPS.includes(background) ? activity[color].base : activity[color].soft;
}

/**
 * Draws a whole look in miniature: the tile stands for the backdrop, and a still polaroid shows
 * the hold, frame and tilt. The colour helpers get the look as it came, while the polaroid's own
 * settings are filled in by `withDefaults` first.
 */
export function PhotoDesign({ look, uri, ...card }: DesignCardProps & { look: PhotoLook; uri: string }) {
  const theme = useTheme();
  // `color` is still checked after the defaults: without one, the peg takes the first gallery
  // accent.
  const { hold, frameStyle, tilt, color } = withDefaults(look);
  return (
    <DesignCard {...card} bg={tileColor(look, theme)}>
      <Polaroid
        still
        k={0.55}
        uri={uri}
        hold={hold}
        frame={frameStyle}
        frameColor={frameTint(look, theme)}
        tilt={tilt}
        pegColor={color ? theme.colors.activity[color].depth : galleryAccent(theme, 0)}
      />
    </DesignCard>
  );
}

interface CardGlyphProps {
  width?: number;
  height?: number;
  degrees?: number;
  style?: ViewStyle;
}

/**
 * An empty card outlined in the accent of the open menu. The caller's `style` comes after the size
 * and colours and can override them, but the transform comes last, so a rotation has to be passed
 * as `degrees`.
 */
export function CardGlyph({ width = 22, height = 27, degrees = 0, style }: CardGlyphProps) {
  const { colors } = useTheme();
  const { accent } = useOpenMenu();
  const look = { width, height, borderColor: accent.on, backgroundColor: colors.surface };
  return <View style={[styles.card, look, style, { transform: [{ rotate: `${degrees}deg` }] }]} />;
}

const SMALL = { width: 16, height: 22 };

/**
 * The cards of each layout, in the order they are drawn. For `first` the earlier card is 15 high
 * against 22, and the row aligns both at the bottom. The third card of the collage is positioned
 * absolutely, so it takes no room in the row and lies over the two tilted ones.
 */
const LAYOUT_CARDS: Record<PhotoLayout, CardGlyphProps[]> = {
  single: [{}],
  previous: [SMALL, SMALL],
  first: [{ ...SMALL, height: 15 }, SMALL],
  collage: [
    { ...SMALL, degrees: -12 },
    { ...SMALL, degrees: 12 },
    { ...SMALL, style: { position: 'absolute', left: 9, top: 5 } },
  ],
};

export function LayoutGlyph({ layout }: { layout: PhotoLayout }) {
  return (
    <View style={styles.row}>
      {LAYOUT_CARDS[layout].map((card, index) => (
        <CardGlyph key={index} {...card} />
      ))}
    </View>
  );
}

/** The top of the print. The holds that reach far are seen from further away. */
export function HoldGlyph({ hold, content: { look, uri } }: { hold: HoldKind; content: CardContent }) {
  const theme = useTheme();
  const k = hold === 'corners' || hold === 'string' ? 0.55 : 1.4;
  const top = hold === 'string' || hold === 'clip' ? 26 : 22;
  // The style puts the left edge of the print at the middle of its parent, and the negative margin
  // pulls it back by half its scaled width. At `k` = 1.4 that is 0.7 times POLAROID_W, so a change
  // of scale keeps it centred.
  return (
    <View style={[styles.hung, { top, marginLeft: (-POLAROID_W * k) / 2 }]}>
      <Polaroid
        k={k}
        uri={uri}
        hold={hold}
        pegColor={theme.colors.activity.feed.depth}
        frame={look.frameStyle}
        frameColor={frameTint(look, theme)}
      />
    </View>
  );
}

export function LabelGlyph({ label }: { label: Exclude<PhotoLabel, 'none'> }) {
  const { gallery } = useTheme();
  const { accent } = useOpenMenu();
  // Past this return the only label left is `colorful`, because the type already excludes `none`.
  if (label !== 'colorful') return <Icon name={LABEL_ICONS[label]} color={accent.on} />;
  const { feed, firsts, diaper } = gallery.vivid;
  // Each letter takes its colour by its index: A `feed`, B `firsts`, C `diaper`. Font scaling is
  // off so that the drawing keeps its size when the user enlarges the text.
  return (
    <View style={styles.letters}>
      {[...'ABC'].map((letter, index) => (
        <AppText
          key={letter}
          variant="tag"
          allowFontScaling={false}
          color={cycled([feed, firsts, diaper], index)}
        >
          {letter}
        </AppText>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderWidth: 1.5, borderRadius: 3 },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 2 },
  hung: { position: 'absolute', left: '50%' },
  letters: { flexDirection: 'row' },
});
