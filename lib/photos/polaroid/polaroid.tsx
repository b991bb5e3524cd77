/*
 * Draws a print: a photo or its placeholder in a frame, with a hold, a count and a sway if wanted.
 * `Polaroid` stacks these parts, wraps them for touch or for screen readers, and hangs the result
 * still or swaying. `Framed` turns the frame's measures into padding and passes the side that is
 * left to `Picture`. Measures are in units of a print 78 wide until `k` scales them, except for
 * the thin outer border and `photoRadius`.
 */
import type { ComponentType, ReactNode } from 'react';
import { Animated, StyleSheet, View, type ViewStyle } from 'react-native';

import { Pressable } from '@/platform/screen/pressable';
import { times } from '@/studio/drawings/lists';
import { turned } from '@/studio/motion/mapped';
import { swinging, useLoop } from '@/studio/motion/use-loop';
import { useScreenFocused } from '@/ui/frame/use-screen-focused';
import { AppText, type TextVariant } from '@/ui/kit/app-text';
import { BabyPlaceholder } from '@/ui/kit/baby-placeholder';
import { useTheme } from '@/ui/theme/theme-context';

import { FRAMES, type FrameStyle, POLAROID_W } from './frames';
import { Hold, type HoldKind } from './hold';
import { type PhotoProps, SmallPhoto } from './small-photo';

/**
 * `current` gives the frame a dashed border and `soon` fades a print that can't be pressed. The
 * others just choose the badge of the placeholder.
 */
type PrintState = 'photo' | 'coming' | 'current' | 'empty' | 'soon';

/**
 * Height of the space below the photo in a `polaroid` frame without a caption.
 */
const LABEL_STRIP = 22;
/**
 * Shown only while there is no `uri`. That holds for `photo` too, when its picture is missing.
 */
const BADGES = { photo: 'plus', coming: 'sync', empty: 'plus', current: 'camera', soon: 'lock' } as const;

export interface PolaroidProps {
  /** The scale of every size. */
  k: number;
  /**
   * Without it, a placeholder face takes the photo's place.
   */
  uri?: string;
  /** What draws the photo, for a print that is captured. */
  Photo?: ComponentType<PhotoProps>;
  state?: PrintState;
  /** Only the frame `polaroid` has room for these. With a caption, even an empty one, it grows to hold both. */
  label?: string;
  labelVariant?: TextVariant;
  caption?: ReactNode;
  frame?: FrameStyle;
  /**
   * Has no effect on `film`, which takes the theme's text colour, or on `none`, which is
   * transparent.
   */
  frameColor?: string;
  /**
   * Already scaled, unlike the corners of the frame that it replaces.
   */
  photoRadius?: number;
  hold?: HoldKind | 'none';
  /**
   * Colours whichever hold is chosen, not just the peg. Otherwise the theme's primary colour is
   * used.
   */
  pegColor?: string;
  /** From 0 to 1: how far the hold has dropped into place, and how far the photo has developed. */
  holdIn?: number;
  develop?: number;
  /** Degrees. Unless it is `still`, it sways from there to the other side and back in one `period`. */
  tilt?: number;
  still?: boolean;
  delay?: number;
  period?: number;
  /** Chooses the colours of the face that stands in for a photo. */
  index?: number;
  /** Of the photos behind this one, itself included. */
  count?: number;
  onPress?: () => void;
  /**
   * Falls back on `label`. Without either, a print that can't be pressed isn't announced as an
   * image.
   */
  accessibilityLabel?: string;
}

/** A photo in a frame, hanging from its hold. */
export function Polaroid(props: PolaroidProps) {
  const { k, state, frame = 'polaroid', hold = 'peg', pegColor, holdIn = 1, count = 0, onPress } = props;
  const { tilt = 0, still, delay = 0, period = 4000, label, accessibilityLabel = label } = props;

  // Later parts lie on top, so the hold covers both the frame and the badge.
  const print = (
    <>
      <Framed {...props} />
      {count > 1 && <CountBadge count={count} k={k} margin={FRAMES[frame].margin * k} />}
      {hold !== 'none' && <Hold kind={hold} k={k} color={pegColor} holdIn={holdIn} />}
    </>
  );
  // The label sits on the wrapper, so a screen reader meets the print as one button or one image.
  const named = onPress ? (
    <Pressable
      role="button"
      aria-label={accessibilityLabel}
      onPress={onPress}
      style={({ pressed }) => pressed && styles.pressed}
    >
      {print}
    </Pressable>
  ) : (
    <View
      {...(accessibilityLabel && { accessible: true, role: 'img', 'aria-label': accessibilityLabel })}
      style={state === 'soon' && styles.soon}
    >
      {print}
    </View>
  );

  // The key holds the timing: a new `delay` or `period` mounts the print anew, and its loop starts
  // over with them.
  return still || tilt === 0 ? (
    <View style={[hanging(k), { transform: [{ rotate: `${tilt}deg` }] }]}>{named}</View>
  ) : (
    <Swaying key={`${delay} ${period}`} k={k} tilt={tilt} delay={delay} period={period}>
      {named}
    </Swaying>
  );
}

/** It turns about the point where a line would hold it. */
function hanging(k: number): ViewStyle {
  // The origin is the middle of the width, 6 units above the top edge. The print thus swings from
  // there, not about its own centre.
  return { width: POLAROID_W * k, transformOrigin: [(POLAROID_W * k) / 2, -6 * k, 0] };
}

type SwayingProps = Record<'k' | 'tilt' | 'delay' | 'period', number> & { children: ReactNode };

function Swaying({ k, tilt, delay, period, children }: SwayingProps) {
  const swing = useLoop({
    // One `period` is the way there and back, so a single swing gets half of it. The delay counts
    // in the first round alone, or the print would pause in each.
    play: (value, round) => swinging(period / 2, round === 0 ? delay : 0).play(value, round),
    paused: !useScreenFocused(),
  });
  // With a tilt of 4, it goes from 4 to -4 degrees, so the swing starts at the angle a still print
  // would have.
  const transform = [{ rotate: turned(swing, tilt, -tilt) }];
  return <Animated.View style={[hanging(k), { transform }]}>{children}</Animated.View>;
}

function Framed(props: PolaroidProps) {
  const { k, state, frame = 'polaroid', frameColor, label, labelVariant = 'tag', caption } = props;
  const { colors, gallery, shadow } = useTheme();
  const { margin, corners, photoCorners, track = 0, innerLine } = FRAMES[frame];
  const current = state === 'current';
  // Not scaled by `k`. `Picture` gets a side that is smaller by both borders, so a thicker one
  // doesn't widen the print.
  const border = frame === 'none' ? 0 : current ? 2 : 1;
  // Only `undefined` means that there is no caption. With `null` or an empty string the label
  // moves into the flow and the print grows.
  const inStrip = frame === 'polaroid' && caption === undefined;
  const paper = frame === 'film' ? colors.text : (frameColor ?? gallery.frame);

  // At a `k` of 1, a plain `polaroid` has 1 of border, 6 of margin and 64 of photo across its
  // half: 64 + 2 * 6 + 2 * 1 = 78. Its height is 1 + 6 + 64 + 22 + 1 = 94.
  const look = {
    paddingHorizontal: margin * k,
    paddingTop: (margin + track) * k,
    paddingBottom: (inStrip ? LABEL_STRIP : margin + track) * k,
    borderRadius: corners * k,
    borderWidth: border,
    borderStyle: current ? 'dashed' : 'solid',
    borderColor: current ? colors.primary : gallery.frameBorder,
    backgroundColor: frame === 'none' ? 'transparent' : paper,
    boxShadow: frame === 'offset' ? `${5 * k}px ${6 * k}px 0 ${colors.border}` : shadow,
  } as const;
  // Puts the inner line within the margin, clear of the photo: 2.7 units in, where the margin is
  // 6.
  const inset = 0.45 * margin * k;
  // It is 16 high and starts 3 from the bottom, so it fits into the 22 that the padding keeps
  // free.
  const strip = [styles.strip, { bottom: 3 * k, height: (LABEL_STRIP - 6) * k, paddingHorizontal: 2 * k }];

  return (
    <View style={look}>
      {track > 0 && <Sprockets k={k} margin={margin * k} />}
      {innerLine && (
        <View
          style={[
            styles.placed,
            { top: inset, right: inset, bottom: inset, left: inset, borderRadius: 4 * k },
            { ...innerLine, borderWidth: innerLine.borderWidth * k, borderColor: gallery.frameBorder },
          ]}
        />
      )}
      <Picture
        {...props}
        side={(POLAROID_W - 2 * margin) * k - 2 * border}
        radius={props.photoRadius ?? photoCorners * k}
      />
      {frame === 'polaroid' && (
        <View style={inStrip ? strip : { marginTop: margin * k }}>
          <PrintText text={label} variant={labelVariant} color={current ? colors.primary : undefined} />
          {caption}
        </View>
      )}
    </View>
  );
}

/** A line on a print or under it. It keeps to the print's size, whatever the phone's size of type. */
export function PrintText({ text, ...look }: { text?: string; variant: TextVariant; color?: string }) {
  // An empty text takes no height either.
  if (!text) return null;
  return (
    <AppText {...look} oneLine allowFontScaling={false} style={styles.text}>
      {text}
    </AppText>
  );
}

function Picture(props: PolaroidProps & { side: number; radius: number }) {
  const { k, uri, Photo = SmallPhoto, state = 'empty', index = 0, develop = 1, side, radius } = props;
  const { colors } = useTheme();
  if (!uri) {
    const badge = { badge: BADGES[state], strong: state === 'current' };
    return <BabyPlaceholder {...badge} size={side} index={index} radius={3 * k} />;
  }

  const square = { width: side, height: side, borderRadius: radius, backgroundColor: colors.surfaceMuted };
  // The second veil lies on top and starts opaque, so the photo is hidden at 0. It also clears
  // faster: halfway, it is at about 0.38 and the tinted one at about 0.59, which lets the tint
  // show before the photo is clear.
  const veils = [
    { backgroundColor: colors.activity.sleep.soft, opacity: 0.9 * (1 - develop) ** 0.6 },
    { backgroundColor: colors.surfaceMuted, opacity: (1 - develop) ** 1.4 },
  ];
  return (
    <View style={[styles.cut, square]}>
      <Photo uri={uri} style={StyleSheet.absoluteFill} />
      {develop < 1 && veils.map((veil, at) => <View key={at} style={[StyleSheet.absoluteFill, veil]} />)}
    </View>
  );
}

/**
 * The holes take up 2.5 to 7 units from the edge. The padding of `film` is 13.8 there, so they
 * don't touch the photo.
 */
function Sprockets({ k, margin }: { k: number; margin: number }) {
  const { surface } = useTheme().colors;
  const hole = { width: 4.5 * k, height: 4.5 * k, borderRadius: k, backgroundColor: surface };
  return ['top', 'bottom'].map((edge) => (
    <View key={edge} style={[styles.placed, styles.holes, { [edge]: 2.5 * k, left: margin, right: margin }]}>
      {times(9, (index) => (
        <View key={index} style={hole} />
      ))}
    </View>
  ));
}

function CountBadge({ count, k, margin }: { count: number; k: number; margin: number }) {
  const { colors } = useTheme();
  // It sticks out to the right by the margin of the frame, and not at all on `none`, whose margin
  // is 0. The minimum width makes it round for a short number and lets a longer one stretch it.
  const badge = {
    top: 0.4 * margin,
    right: -margin,
    minWidth: 24 * k,
    height: 24 * k,
    paddingHorizontal: 4 * k,
    borderRadius: 12 * k,
    backgroundColor: colors.primary,
  };
  return (
    <View style={[styles.placed, styles.badge, badge]}>
      <AppText variant="tag" color={colors.onPrimary} allowFontScaling={false}>
        {count}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  pressed: { opacity: 0.7 },
  soon: { opacity: 0.6 },
  placed: { position: 'absolute', pointerEvents: 'none' },
  cut: { overflow: 'hidden' },
  strip: { position: 'absolute', left: 0, right: 0, justifyContent: 'center' },
  text: { alignSelf: 'stretch', textAlign: 'center' },
  holes: { flexDirection: 'row', justifyContent: 'space-between' },
  badge: { alignItems: 'center', justifyContent: 'center', transform: [{ rotate: '8deg' }] },
});
