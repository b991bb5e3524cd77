/** What stands on a photo card by itself, and takes no room in its column. */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Path } from 'react-native-svg';

import { useTranslation } from '@/i18n/i18n';
import { SharpSvg } from '@/platform/capture/sharp';
import { ShareBackdrop } from '@/studio/backdrops/share-backdrop';
import { Bunting } from '@/studio/bunting/bunting';
import type { BuntingKind } from '@/studio/bunting/flag';
import type { BalloonKind } from '@/studio/drawings/balloon-glyph';
import { cycled } from '@/studio/drawings/lists';
import { Shape, type ShapeKind } from '@/studio/drawings/shape';
import { Cover } from '@/studio/festive/cover';
import { RisingBalloons } from '@/studio/festive/rising-balloons';
import { useCard } from '@/studio/frame/card-context';
import { BackdropElement, CardElement } from '@/studio/frame/card-element';
import type { RainKind } from '@/studio/look/look';
import { spring, STILL_MS, sway } from '@/studio/motion/timing';
import { StickerArt } from '@/studio/stickers/sticker-art';
import type { StickerKind } from '@/studio/stickers/sticker-kinds';
import { MotionClock } from '@/ui/kit/motion-clock';
import { useTheme } from '@/ui/theme/theme-context';

import type { CardContent } from './card-content';
import { useTimes } from './clock';
import {
  backdropScale,
  eased,
  flagSwing,
  rainPieces,
  SCATTER_POINTS,
  stickerAnim,
  stickerSpot,
} from './timeline';
import { useCardScale } from './use-card-scale';

/** Left, top and size, in parts of the card. */
const FAINT_SHAPES = [
  [-0.12, 0.04, 0.5],
  [0.62, 0.3, 0.42],
  [0.02, 0.7, 0.55],
] as const;

interface SceneryProps {
  content: CardContent;
}

/**
 * The background, with the curve of `line`, lies inside `Breathing` and `BackdropElement`. The
 * stars and the faint shapes are laid over it outside both, so they don't grow and shrink with it.
 */
export function Backdrop({ content: { look, colorKind, accent, ink } }: SceneryProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { width, height, across: k } = useCardScale();
  const { background, shape } = look;
  const pale = background === 'sky' || background === 'line';
  return (
    <>
      <Breathing>
        <BackdropElement label={t('share.photo.move.background')}>
          <ShareBackdrop
            kind={background}
            kindColor={colorKind}
            width={width}
            height={height}
            k={k}
            vivid={look.tone === 'vivid'}
          />
          {background === 'line' && (
            <SharpSvg
              width={width}
              height={60 * k}
              style={[styles.placed, { top: (look.bunting === 'none' ? 44 : 58) * k }]}
            >
              <Path
                d={`M0 ${6 * k}Q${width / 2} ${30 * k} ${width} ${6 * k}`}
                fill="none"
                stroke={accent.depth}
                strokeWidth={2 * k}
              />
            </SharpSvg>
          )}
        </BackdropElement>
      </Breathing>
      {background === 'night' && <NightStars color={ink.text} />}
      {shape !== 'none' && <FaintShapes shape={shape} color={pale ? accent.depth : colors.surface} />}
    </>
  );
}

function Breathing({ children }: { children: ReactNode }) {
  // The scale falls from 1.06 to 1 in the first 2400 ms and then moves between 1 and 1.04, being
  // widest at a loop of 5900. It must not go under 1, or the card's edges would show around the
  // background.
  const scale = backdropScale(useTimes('background'));
  return <View style={[StyleSheet.absoluteFill, { transform: [{ scale }] }]}>{children}</View>;
}

function NightStars({ color }: { color: string }) {
  const { width, height, k } = useCardScale();
  const { loop } = useTimes('background');
  return (
    <Cover>
      {SCATTER_POINTS.map(([x, y], index) => {
        // The step of 1.7 for each star keeps them from twinkling together, between 0.35 and 0.85.
        // At rest the sine would still differ from star to star, so a loop of 0 gives them one
        // brightness instead.
        const opacity = loop === 0 ? 0.7 : 0.6 + 0.25 * Math.sin(loop / 650 + 1.7 * index);
        return (
          <View key={index} style={[styles.placed, { left: x * width, top: y * height, opacity }]}>
            <Shape shape="star" size={(index % 3 === 0 ? 11 : 7) * k} color={color} />
          </View>
        );
      })}
    </Cover>
  );
}

function FaintShapes({ shape, color }: { shape: ShapeKind; color: string }) {
  const { width, height, k } = useCardScale();
  const { loop } = useTimes('background');
  return (
    <Cover>
      {FAINT_SHAPES.map(([x, y, size], index) => {
        // The shapes reach over the card's edges: on a width of 360 the second begins at 223 and,
        // being 151 wide, ends at 374. Their resting angles are -12, 0 and 12 degrees, and the
        // numbers that change with the index keep their drifts apart.
        const transform = [
          { translateX: x * width + 12 * k * sway(loop, 7000 + 900 * index, index) },
          { translateY: y * height + 10 * k * sway(loop, 8200 + 700 * index, index + 1) },
          { rotate: `${12 * (index - 1) + 6 * sway(loop, 9000, index)}deg` },
        ];
        return (
          <View key={index} style={[styles.placed, styles.faint, { transform }]}>
            <Shape shape={shape} size={size * width} color={color} />
          </View>
        );
      })}
    </Cover>
  );
}

export function HungBunting({ content: { look, accent, n }, kind }: SceneryProps & { kind: BuntingKind }) {
  const { t } = useTranslation();
  const { across: k } = useCardScale();
  const times = useTimes('bunting');
  const corner = look.buntingSpot === 'corner';
  // The spring goes from 0 to 1, so the bunting starts 70 units above its place, or 90 in the
  // corner, where its box is 18 units lower. A spring value over 1 carries it a little below its
  // place.
  const drop = { translateY: (spring(times.ms, 0, 1.3, 0.34) - 1) * (corner ? 90 : 70) * k };
  // With both `left` and `right` at 0 the box spans the card and centres the flags. The corner box
  // has no `right`, so it is as wide as its flags and starts 40 units outside the left edge.
  const box = corner ? { top: 30 * k, left: -40 * k } : { top: 12 * k, left: 0, right: 0 };
  return (
    <View style={[styles.holder, box, { transform: [drop] }]}>
      <CardElement id="bunting" menu="bunting" label={t('share.celebration.move.bunting')}>
        {/* Turned inside of what is dragged, so that it follows the finger. */}
        <View style={corner && styles.slanted}>
          <Bunting
            kind={kind}
            flags={corner ? 6 : 12}
            k={1.36 * k}
            offset={n}
            curve={look.buntingCurve}
            colors={look.buntingColors === 'single' ? [accent.base, accent.depth] : undefined}
            swing={(flag) => flagSwing(times, flag)}
          />
        </View>
      </CardElement>
    </View>
  );
}

export function Rain({ content: { confetti }, kind }: SceneryProps & { kind: RainKind }) {
  const { colors } = useTheme();
  const { width, height, k } = useCardScale();
  const times = useTimes('rain');
  // One fade for the whole rain, from 700 to 1200 ms. The pieces have no opacity of their own.
  return (
    <Cover style={{ opacity: eased(times.ms, 700, 500) }}>
      {rainPieces(times).map(({ x, y, angle, flutter }, index) => {
        // Snow has the surface colour throughout, while the other kinds go through the confetti
        // colours in turn and begin again at the end of the list.
        const color = kind === 'snow' ? colors.surface : cycled(confetti, index);
        // The order matters: the moves come first and follow the card's axes, and the flutter
        // comes last and narrows a piece across its own width. The flutter runs down to -1, which
        // mirrors the piece. That can't be seen on a plain strip, but it would turn a shape over,
        // so shapes keep 1.
        const transform = [
          { translateX: x * width },
          { translateY: y * height },
          { rotate: `${angle}deg` },
          { scaleX: kind === 'party' ? flutter : 1 },
        ];
        return (
          <View key={index} style={[styles.placed, { transform }]}>
            {kind === 'party' ? (
              <View style={{ width: 6 * k, height: 13 * k, borderRadius: 2 * k, backgroundColor: color }} />
            ) : (
              <Shape shape={kind} size={(index % 2 === 1 ? 14 : 18) * k} color={color} />
            )}
          </View>
        );
      })}
    </Cover>
  );
}

export function Balloons({ content: { confetti }, kind }: SceneryProps & { kind: BalloonKind }) {
  const { ms, loop } = useTimes('balloons');
  // `useTimes` already gives a held group a loop of 0, but at the first instant `ms` is 0 as well
  // and the two would look like a running clock. Asking the look itself covers that moment.
  const held = useCard().look.still?.includes('balloons');
  // At the start of their loop they are all below the edge, which is no place to stand still in.
  const time = held || loop !== ms ? STILL_MS : loop;
  // A running clock has the same value in `ms` and `loop`, so a difference means rest. The key
  // makes the balloons start afresh when the kind changes, and with it their number.
  return (
    <MotionClock value={time}>
      <RisingBalloons key={kind} kind={kind} count={kind === 'mini' ? 12 : 6} colors={confetti} />
    </MotionClock>
  );
}

export function Sticker({ content, kind }: SceneryProps & { kind: StickerKind }) {
  const { t } = useTranslation();
  const { width, height, k } = useCardScale();
  const { look, stickers, stickerSize, art } = content;
  // The place in the list sets the spot and the rhythm. It expects the kind to be in `stickers`,
  // and only once, as two of a kind would land on the same spot.
  const index = stickers.indexOf(kind);
  const size = (40 + 72 * stickerSize) * k;
  // The box is larger than the drawing to leave room for its lean: a square turned by 17 degrees
  // needs about 1.25 times its side. A `stickerSize` of 0.35 gives a drawing of 65.2 units and a
  // box of 84.8.
  const side = 1.3 * size;

  const inset = (14 * k + side / 2) / width;
  // Clear of what hangs at the top. Under a bunting the curve of `line` begins at 58 and sags by
  // 18 to 76, so 84 is below it where `across` and `k` are equal.
  const top = look.background === 'line' ? 84 : look.bunting === 'none' ? 14 : 40;
  // The centre of the first sticker, in parts of the card. It stands at the right unless the logo
  // has the top right corner; a logo in another corner changes nothing.
  const first = { x: look.logo === 'tr' ? inset : 1 - inset, y: (top * k + side / 2) / height };
  // A place in the look goes before the computed one, and the other stickers follow from it. With
  // the first at 0.85, 0.1 the second is at 0.15, 0.26 and the third at 0.85, 0.26.
  const { x, y } = stickerSpot(look.stickerAt ?? first, index);
  // The spot is the centre of the sticker, so half a side is taken off to get the corner of its
  // box.
  const box = { left: x * width - side / 2, top: y * height - side / 2, width: side, height: side };

  return (
    <CardElement
      id={`sticker-${kind}`}
      menu="sticker"
      label={t('share.photo.stickerMove')}
      style={[styles.sticker, box]}
    >
      <Popping index={index} side={x < 0.5 ? -1 : 1} k={k}>
        <StickerArt {...art} kind={kind} size={size} />
      </Popping>
    </CardElement>
  );
}

function Popping(props: { index: number; side: number; k: number; children: ReactNode }) {
  // The pop lasts from 1900 to 2420 ms, while the lean goes from 50 to 10 degrees towards the
  // sticker's own half of the card. Before it there is no pose and nothing is drawn, though the
  // `CardElement` around it is already in place.
  const pose = stickerAnim(useTimes('sticker'), props.index, props.side);
  if (!pose) return null;
  // The bob comes before the turn, so it stays upright however far the sticker leans.
  const transform = [
    { translateY: pose.bob * props.k },
    { rotate: `${pose.angle}deg` },
    { scale: pose.scale },
  ];
  return <View style={{ transform }}>{props.children}</View>;
}

/**
 * `holder` can be as wide as the card, and `box-none` lets touches beside the flags through to
 * what lies beneath.
 */
const styles = StyleSheet.create({
  placed: { position: 'absolute', top: 0, left: 0 },
  faint: { opacity: 0.14 },
  holder: { position: 'absolute', alignItems: 'center', pointerEvents: 'box-none' },
  slanted: { transform: [{ rotate: '-32deg' }] },
  sticker: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
});
