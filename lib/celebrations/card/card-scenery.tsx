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
import { StickerArt } from '@/studio/stickers/sticker-art';
import type { StickerKind } from '@/studio/stickers/sticker-kinds';
import { useTheme } from '@/ui/theme/theme-context';

import type { CardContent } from './card-content';
import { FACE } from './card-sizes';
import { Element } from './element';

/** The width at which the backdrops are drawn as they were designed. */
const BACKDROP_WIDTH = 360;
/** How wide a character of the number is, in font sizes. */
const CHARACTER = 0.55;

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
  const box = corner
    ? { left: -0.12 * width, top: top + 0.08 * width, width: 0.62 * width }
    : { left: 0, top, width };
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
  const { fontSize, space } = useTheme();
  const { width } = useCard();
  const { size, turn, ...spot } =
    kind === 'number'
      ? numberSpot(content, face, width, fontSize.hero)
      : edgeSpot(content, kind, face.w, top, space.lg);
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

/**
 * A longer number is smaller, and stands further out, where neither face nor hat hides its beginning: there it hangs
 * lower, clear of the button that closes the card.
 */
function numberSpot({ art }: CardContent, face: Rect, cardWidth: number, fontSize: number) {
  const { length } = art.number;
  const factor = length >= 3 ? 0.6 : length === 2 ? 0.8 : 1;
  const isFar = length >= 2;
  // The number shrinks with the face towards its own middle, and its box doesn't.
  const overhang = (length * CHARACTER * fontSize * (1 - face.w / FACE.most)) / 2;
  return {
    size: (face.w * factor) / 1.6,
    turn: 0,
    top: face.y - (isFar ? 0.02 : 0.1) * face.w,
    right: cardWidth - face.x - (isFar ? 1.14 : 0.9) * face.w - overhang,
  };
}

/** Right and left in turn, on three heights. */
function edgeSpot({ stickers }: CardContent, kind: StickerKind, face: number, top: number, margin: number) {
  const index = withItem(stickers, 'number', false).indexOf(kind);
  const side = index % 2 === 0 ? { turn: -8, right: margin } : { turn: 8, left: margin };
  return { ...side, size: 0.42 * face, top: top + face * cycled([0.95, 0.05, 0.5], Math.floor(index / 2)) };
}

const styles = StyleSheet.create({
  placed: { position: 'absolute' },
  slanted: { transform: [{ rotate: '-32deg' }] },
});
