/*
 * Builds four gallery pages that show card backdrops, stickers, ornaments and motion pieces in
 * their variants. The pages map over kind lists imported from the studio modules, so a kind added
 * to one of those lists appears here without an edit. They take no props and hold no state, and
 * their colours are read from the theme on each render. `Shelf` lays samples out in a wrapping row
 * and `Named` puts a caption under a sample; both are exported because the photo pages build on
 * them too. `Party` stacks the festive pieces into one scene, which the motion page draws twice.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import { Path, Svg } from 'react-native-svg';
import { ACTIVITY_KINDS } from '@/data/entry/entry';
import { PAPER_BACKDROPS, PLAIN_BACKDROPS } from '@/studio/backdrops/backdrop-kinds';
import { BackdropSwatch, ShareBackdrop } from '@/studio/backdrops/share-backdrop';
import { SkyBackdrop } from '@/studio/backdrops/sky-backdrop';
import { Bunting } from '@/studio/bunting/bunting';
import { BUNTINGS } from '@/studio/bunting/flag';
import { BADGE_SHAPES, badgePath } from '@/studio/drawings/badge-path';
import { BALLOON_KINDS, BalloonGlyph } from '@/studio/drawings/balloon-glyph';
import { Hat, hatColorsFor } from '@/studio/drawings/hat';
import { HATS } from '@/studio/drawings/hat-parts';
import { cycled } from '@/studio/drawings/lists';
import { Shape, SHAPES } from '@/studio/drawings/shape';
import { ConfettiLoop } from '@/studio/festive/confetti-loop';
import { partyColors } from '@/studio/festive/party-colors';
import { RisingBalloons } from '@/studio/festive/rising-balloons';
import { BURSTS, Sunburst } from '@/studio/festive/sunburst';
import { VividBackdrop } from '@/studio/festive/vivid-backdrop';
import { WavyText } from '@/studio/festive/wavy-text';
import { Bob } from '@/studio/motion/bob';
import { CountUp } from '@/studio/motion/count-up';
import { floatingIconItems } from '@/studio/motion/floating-icons';
import { Ripples } from '@/studio/motion/ripples';
import { STILL_MS } from '@/studio/motion/timing';
import { StickerArt } from '@/studio/stickers/sticker-art';
import { STICKERS } from '@/studio/stickers/sticker-kinds';
import { AppText } from '@/ui/kit/app-text';
import { Mascot } from '@/ui/kit/mascot';
import { MotionClock } from '@/ui/kit/motion-clock';
import { useTheme } from '@/ui/theme/theme-context';

import { Samples } from './samples';

/**
 * Used both as the style of the `Named` frame and, spread, as the width and height props of
 * `ShareBackdrop`, so frame and drawing keep one size. The shape is 4:5, since 148 × 1.25 = 185.
 */
const CARD = { width: 148, height: 185 };

/**
 * The colour follows a backdrop's place in its own list, so one paper kind can differ in colour
 * between the two groups: in the first its index counts on from the end of the plain kinds, in the
 * second it starts again at 0. `k` is 148 / 360, about 0.41, and follows `CARD.width` when that
 * changes.
 */
export function BackdropsPage() {
  const { sleep } = useTheme().colors.activity;
  // The paper kinds are mapped twice on one shelf under the same keys. That works because React
  // compares keys within one array, and each `map` makes its own.
  return (
    <Samples>
      <Shelf>
        {[...PLAIN_BACKDROPS, ...PAPER_BACKDROPS].map((kind, index) => (
          <Named key={kind} name={kind} style={CARD}>
            <ShareBackdrop
              kind={kind}
              kindColor={cycled(ACTIVITY_KINDS, index)}
              {...CARD}
              k={CARD.width / 360}
            />
          </Named>
        ))}
        {PAPER_BACKDROPS.map((kind, index) => (
          <Named key={kind} name={`${kind}, vivid`} style={CARD}>
            <ShareBackdrop
              vivid
              kind={kind}
              kindColor={cycled(ACTIVITY_KINDS, index)}
              {...CARD}
              k={CARD.width / 360}
            />
          </Named>
        ))}
        <Named name="drifting sky" style={CARD}>
          <SkyBackdrop />
        </Named>
        <Named name="starry sky" style={CARD}>
          <SkyBackdrop stars />
        </Named>
      </Shelf>
      <Shelf color={sleep.soft}>
        {PAPER_BACKDROPS.map((kind) => (
          <BackdropSwatch key={kind} kind={kind} kindColor="pump" />
        ))}
      </Shelf>
    </Samples>
  );
}

/**
 * `'size'` is added by hand to the kinds in `STICKERS`, and `as const` stops it from widening the
 * element type to `string`. Every kind gets the same full set of sample props, so no kind needs a
 * branch of its own. The 132 by 112 frame is larger than the sticker size of 88, which keeps
 * neighbours apart.
 */
export function StickersPage() {
  const { pump } = useTheme().colors.activity;
  return (
    <Samples>
      <Shelf color={pump.base}>
        {[...STICKERS, 'size' as const].map((kind) => (
          <Named key={kind} name={kind} style={styles.sticker}>
            <StickerArt
              kind={kind}
              size={88}
              sex="boy"
              name="Ana María"
              number="6"
              outline={pump.depth}
              colorKind="pump"
              bubbleText="Here I am!"
              week={{ icon: 'cherry' }}
            />
          </Named>
        ))}
      </Shelf>
    </Samples>
  );
}

export function OrnamentsPage() {
  const { colors, gallery } = useTheme();
  const { feed, health } = colors.activity;
  // One shelf is drawn per entry: first with no outline, then with one in the surface colour, so
  // the same shapes, balloons and hats can be compared. An `undefined` prop counts as left out.
  // The index is a sound key here because the list never changes order.
  const rims = [undefined, colors.surface];
  // The badge `Svg` has no `viewBox`, so path units are its own pixels and nothing is rescaled: 32
  // is half of the 64 side, and the two numbers have to change together. The buntings come in
  // pairs, straight then curved. Both of a pair share the kind's index as `offset`, so they differ
  // in the curve alone, and the key needs both parts to be unique.
  return (
    <Samples>
      {rims.map((outline, index) => (
        <Shelf key={index} color={health.base}>
          {SHAPES.map((shape) => (
            <Shape key={shape} shape={shape} size={56} color={gallery.vivid.pump} outline={outline} />
          ))}
          {BALLOON_KINDS.map((kind) => (
            <BalloonGlyph key={kind} kind={kind} size={48} color={gallery.vivid.sleep} outline={outline} />
          ))}
          {HATS.map((kind) => (
            <Hat key={kind} kind={kind} size={72} outline={outline} {...hatColorsFor(kind, colors)} />
          ))}
        </Shelf>
      ))}
      <Shelf>
        {BADGE_SHAPES.map((shape) => (
          <Svg key={shape} width={64} height={64}>
            <Path d={badgePath(shape, 32)} fill={feed.base} />
          </Svg>
        ))}
      </Shelf>
      <Shelf>
        {BUNTINGS.flatMap((kind, offset) =>
          [false, true].map((curve) => (
            <Bunting key={`${kind} ${curve}`} kind={kind} curve={curve} flags={9} k={1.5} offset={offset} />
          )),
        )}
      </Shelf>
    </Samples>
  );
}

/**
 * The second `Party` sits inside a `MotionClock` fixed at `STILL_MS`, while the first, the bursts
 * and the ripples stay outside it and are not affected.
 */
export function MotionPage() {
  const { colors } = useTheme();
  const { feed, sleep } = colors.activity;
  // `styles.tile` is spread into a new object, not put in an array, because `Named` types its
  // `style` as a single `ViewStyle`.
  return (
    <Samples>
      <Party />
      <MotionClock value={STILL_MS}>
        <Party shape="heart" />
      </MotionClock>
      <Shelf>
        {BURSTS.map((variant) => (
          <Named key={variant} name={variant} style={{ ...styles.tile, backgroundColor: sleep.depth }}>
            <Sunburst variant={variant} size={140} color={colors.surface} />
          </Named>
        ))}
        <Named name="ripples" style={{ ...styles.tile, backgroundColor: feed.base }}>
          <Ripples size={80} color={feed.on} />
          <CountUp value={128} color={feed.on} />
        </Named>
      </Shelf>
    </Samples>
  );
}

/**
 * `shape` switches more than the outline of the pieces: `heart` also picks the other palette and
 * holds the wavy text still. Without it the backdrop, balloons and confetti receive `undefined`
 * and the text is free to move.
 */
function Party({ shape }: { shape?: 'heart' }) {
  const { colors } = useTheme();
  const { base, depth, on } = colors.activity[shape ? 'sleep' : 'health'];
  const party = partyColors(colors);
  // Later siblings paint over earlier ones, so the backdrop has to come first, and the mascot and
  // text come last to stay in front.
  return (
    <View style={styles.party}>
      <VividBackdrop from={base} to={depth} bubble={colors.surface} shape={shape} />
      <RisingBalloons colors={party} kind={shape} />
      <ConfettiLoop colors={party} shape={shape} />
      {floatingIconItems(['star', 'heart', 'sparkles'], on, 260).map(({ style, node }, index) => (
        <View key={index} style={style}>
          {node}
        </View>
      ))}
      <Bob distance={10}>
        <Mascot size={140} mood="laugh" />
      </Bob>
      <WavyText
        text="Happy half birthday, Ana María!"
        color={on}
        maxWidth={300}
        still={shape !== undefined}
      />
    </View>
  );
}

export function Shelf({ color, children }: { color?: string; children: ReactNode }) {
  const { space, radius } = useTheme();
  // Without a colour this is `false`, which a style array skips, so padding and rounded corners
  // come only with a painted board.
  const board = color !== undefined && { backgroundColor: color, padding: space.md, borderRadius: radius.md };
  return <View style={[styles.shelf, { gap: space.md }, board]}>{children}</View>;
}

/**
 * `style` applies to the inner frame alone, so a fixed size there never squeezes the caption. It
 * follows `styles.middle` in the array and can therefore override the centring.
 */
export function Named({ name, style, children }: { name: string; style: ViewStyle; children: ReactNode }) {
  return (
    <View style={styles.middle}>
      <View style={[styles.middle, style]}>{children}</View>
      <AppText variant="tag" muted>
        {name}
      </AppText>
    </View>
  );
}

/**
 * A `tile` of 148 leaves 4 on either side of the 140 wide burst.
 */
const styles = StyleSheet.create({
  shelf: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', alignItems: 'center' },
  middle: { alignItems: 'center', justifyContent: 'center' },
  sticker: { width: 132, height: 112 },
  tile: { width: 148, height: 148 },
  party: { height: 440, alignItems: 'center', justifyContent: 'center' },
});
