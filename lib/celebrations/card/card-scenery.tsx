/** What stands on a card by itself, and takes no room in its column. */
import { StyleSheet, View } from 'react-native';

import { withItem } from '@/data/values/with-item';
import { useTranslation } from '@/i18n/i18n';
import { ShareBackdrop } from '@/studio/backdrops/share-backdrop';
import { Bunting } from '@/studio/bunting/bunting';
import { type BuntingKind, SLOT } from '@/studio/bunting/flag';
import type { BalloonKind } from '@/studio/drawings/balloon-glyph';
import { cycled } from '@/studio/drawings/lists';
import { ConfettiLoop } from '@/studio/festive/confetti-loop';
import { partyColors } from '@/studio/festive/party-colors';
import { RisingBalloons } from '@/studio/festive/rising-balloons';
import { VividBackdrop } from '@/studio/festive/vivid-backdrop';
import { useCard } from '@/studio/frame/card-context';
import { BackdropElement, MotionGroup } from '@/studio/frame/card-element';
import type { RainKind } from '@/studio/look/look';
import { Bob } from '@/studio/motion/bob';
import type { Rect } from '@/studio/movable/snapping';
import { PLAIN_NUMBER, StickerArt } from '@/studio/stickers/sticker-art';
import type { StickerKind } from '@/studio/stickers/sticker-kinds';
import type { Theme } from '@/ui/theme/theme';
import { useTheme } from '@/ui/theme/theme-context';

import type { CardContent } from './card-content';
import { Element } from './element';

/** The width at which the backdrops are drawn as they were designed. */
const BACKDROP_WIDTH = 360;
/** How wide a character of the number is, in font sizes. A decimal point takes next to nothing. */
const CHARACTER = 0.6;
/** Where the head ends beside the number, in parts of the face's square. */
const HEAD_END = 0.78;

/**
 * A vivid background is painted from the palette and the card's shape. The other kinds are scaled
 * by k from the width they were designed at: a card 540 wide gives 1.5.
 */
export function Backdrop({ content: { background, kind, look, palette, shape } }: { content: CardContent }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { width, height } = useCard();
  return (
    <BackdropElement label={t('share.celebration.move.background')}>
      <MotionGroup group="background">
        {background === 'vivid' ? (
          <VividBackdrop
            from={palette.base}
            to={palette.depth}
            bubble={colors.surface}
            shape={shape}
            room={{ width, height }}
          />
        ) : (
          <ShareBackdrop
            kind={background}
            kindColor={kind}
            width={width}
            height={height}
            k={width / BACKDROP_WIDTH}
            vivid={look.tone === 'vivid'}
          />
        )}
      </MotionGroup>
    </BackdropElement>
  );
}

/**
 * The layer covers the whole card, so box-none is needed to let touches between the balloons
 * through. Another kind changes the key and starts the balloons afresh.
 */
export function Balloons({ kind }: { kind: BalloonKind }) {
  const { colors } = useTheme();
  const { editing } = useCard();
  return (
    <Element name="balloons" pointerEvents="box-none" style={StyleSheet.absoluteFill}>
      <RisingBalloons
        key={kind}
        kind={kind}
        count={kind === 'mini' ? 12 : 6}
        colors={partyColors(colors)}
        touchable={editing}
      />
    </Element>
  );
}

export function Rain({ kind }: { kind: RainKind }) {
  const { colors } = useTheme();
  const { width, height } = useCard();
  // Party rain names no shape and gets 22 pieces; a named shape gets 16. Snow is the one kind that
  // takes only the surface colour.
  const shape = kind === 'party' ? undefined : kind;
  return (
    <MotionGroup group="rain">
      <ConfettiLoop
        key={kind}
        shape={shape}
        count={shape ? 16 : 22}
        colors={kind === 'snow' ? [colors.surface] : partyColors(colors)}
        room={{ width, height }}
      />
    </MotionGroup>
  );
}

interface HungBuntingProps {
  content: CardContent;
  kind: BuntingKind;
  /** Where the card's free room begins. */
  top: number;
}

export function HungBunting({ content: { look, palette }, kind, top }: HungBuntingProps) {
  const { width } = useCard();
  const corner = look.buntingSpot === 'corner';
  const flags = corner ? 6 : 12;
  // In the corner the string is shorter, slanted, and begins beyond the left edge: on a card 400
  // wide it starts at -48 and is 248 wide.
  const box = corner
    ? { left: -0.12 * width, top: top + 0.08 * width, width: 0.62 * width }
    : { left: 0, top, width };
  // The scale k is the box's width shared out over the flags' slots, so the flags fill the box
  // whether there are 6 or 12 of them.
  return (
    <Element name="bunting" style={[styles.placed, box]}>
      <View style={corner && styles.slanted}>
        <Bob distance={2} duration={2600} tilt={1.5}>
          <Bunting
            kind={kind}
            flags={flags}
            k={box.width / (flags * SLOT.width)}
            curve={look.buntingCurve}
            colors={look.buntingColors === 'single' ? [palette.base, palette.depth] : undefined}
          />
        </Bob>
      </View>
    </Element>
  );
}

interface StickerProps {
  content: CardContent;
  kind: StickerKind;
  /** The face's square, by which the number stands and all stickers are sized. */
  face: Rect;
  /** Where the column begins. */
  top: number;
}

export function Sticker({ content, kind, face, top }: StickerProps) {
  const theme = useTheme();
  const { width } = useCard();
  // What remains in spot is the top and either left or right, which go straight into the style.
  // The number is placed beside the face, other stickers along the card's edges.
  const { size, turn, ...spot } =
    kind === 'number'
      ? numberSpot(content, face, width, theme)
      : edgeSpot(content, kind, face.w, top, theme.space.lg);
  // The stickers share one element name, so the id has to tell them apart. The duration grows by
  // 300 with the place in the list, 2400 and then 2700, which keeps them from bobbing in step.
  return (
    <Element name="sticker" id={`sticker-${kind}`} style={[styles.placed, spot]}>
      <View style={{ transform: [{ rotate: `${turn}deg` }] }}>
        <Bob distance={5} duration={2400 + 300 * content.stickers.indexOf(kind)} tilt={6}>
          <StickerArt {...content.art} kind={kind} size={size} />
        </Bob>
      </View>
    </Element>
  );
}

/** Between the head and the card's edge: a longer number is smaller, and never wider than that. */
function numberSpot({ art }: CardContent, face: Rect, cardWidth: number, { fontSize, space }: Theme) {
  // The first point or comma isn't counted: 1.5 has length 2 and so the factor 0.8, as 12 has.
  const { length } = art.number.replace(/[.,]/, '');
  const factor = length >= 3 ? 0.6 : length === 2 ? 0.8 : 1;
  const left = face.x + HEAD_END * face.w;
  const plainWidth = length * CHARACTER * fontSize.hero;
  // The largest scale at which the number still ends space.sm before the card's edge. With 100
  // free and a plain width of 80 it is 1.25, and the size may be no more than 1.25 times
  // PLAIN_NUMBER.
  const most = (cardWidth - space.sm - left) / plainWidth;
  const size = Math.min((face.w * factor) / 1.6, most * PLAIN_NUMBER);
  // The right edge is chosen so that the grown number begins at left whatever its scale. With a
  // plain width of 80 and a scale of 1.25 the box ends at left + 90, its middle is at left + 50,
  // and the number, now 100 wide, reaches from left to left + 100.
  return {
    size,
    turn: 0,
    top: face.y - 0.02 * face.w,
    // It grows from the middle of its box, which doesn't.
    right: cardWidth - left - ((size / PLAIN_NUMBER + 1) * plainWidth) / 2,
  };
}

/** Right and left in turn, on three heights. */
function edgeSpot({ stickers }: CardContent, kind: StickerKind, face: number, top: number, margin: number) {
  // The number has a spot of its own, so it is taken out first and leaves no gap among the others.
  const index = withItem(stickers, 'number', false).indexOf(kind);
  const side = index % 2 === 0 ? { turn: -8, right: margin } : { turn: 8, left: margin };
  // Two neighbours in the list share a height, one on each side. Index 3 is on the left at top +
  // 0.05 * face; index 4 is on the right at top + 0.5 * face.
  return { ...side, size: 0.42 * face, top: top + face * cycled([0.95, 0.05, 0.5], Math.floor(index / 2)) };
}

const styles = StyleSheet.create({
  placed: { position: 'absolute' },
  slanted: { transform: [{ rotate: '-32deg' }] },
});
