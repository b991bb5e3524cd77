/*
 * Shows the options as a ring that can be turned by swipe, chevron, tap on a neighbour or the
 * steps of the adjustable control around it. All of these end in `turn`, which reports the new
 * value to the parent; the value that comes back moves the ring. The animated position runs on
 * without limit, and each label derives its place, size and opacity from it by a remainder. Labels
 * are measured after their first layout, and the places are worked out again from those widths.
 */
import { useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { GestureDetector, GestureHandlerRootView, usePanGesture } from 'react-native-gesture-handler';

import { modulo } from '@/data/values/statistics';
import { useTranslation } from '@/i18n/i18n';
import { NATIVE_DRIVER } from '@/platform/screen/native-driver';
import { Pressable } from '@/platform/screen/pressable';
import { Adjustable } from '@/ui/form/adjustable';
import type { Choice } from '@/ui/form/select-option';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { useAnimatedValue } from '@/ui/kit/use-animated-value';
import { useReducedMotion } from '@/ui/kit/use-reduced-motion';
import { useTheme } from '@/ui/theme/theme-context';

/**
 * Serves both the sums on the label widths and the drawn scale; the two must agree or the gaps
 * come out uneven.
 */
const SIDE_SCALE = 0.66;
/**
 * Travel at which the pan takes the touch if sideways, or gives it up if up or down.
 */
const CLAIMED_AFTER = 12;
/**
 * Travel from the first touch beyond which letting go turns the ring. A drag of 12 to 40 is
 * claimed but changes nothing.
 */
const TURNS_AFTER = 40;
const SPRING = { friction: 9, tension: 70, useNativeDriver: NATIVE_DRIVER };
/** Places on the ring: out of sight, the left neighbour, the chosen one, the right neighbour, out of sight. */
const PLACES = [-2, -1, 0, 1, 2];
/** For fingers only: screen readers and keys turn the ring as a whole. */
const TOUCH_ONLY = { accessible: false, focusable: false, tabIndex: -1, 'aria-hidden': true } as const;

/** A ring of choices: the chosen one large in the middle, its neighbours beside it. Three fill a phone's width, so their type never grows. */
export function PeriodCarousel<Value extends string>({ options, value, onChange }: Choice<Value>) {
  const { t } = useTranslation();
  const { colors, minTouch, space } = useTheme();
  const [width, setWidth] = useState(0);
  // By index of the option. A label not measured yet counts as 0 wide; storing the same width
  // again returns the old object, which spares a render.
  const [labelWidths, setLabelWidths] = useState<Record<number, number>>({});
  const count = options.length;
  // A value that is not among the options gives -1, which becomes the first option.
  const current = Math.max(
    0,
    options.findIndex((option) => option.value === value),
  );
  const position = useRingPosition(current, count);

  // Wraps at both ends: with 4 options, 1 step on from index 3 is index 0. With a single option
  // the step leads back to itself and nothing is reported.
  function turn(by: number) {
    const next = options[modulo(current + by, count)];
    if (next && next !== options[current]) onChange(next.value);
  }

  const swipe = useSwipe(turn);
  const edge = minTouch / 2;
  const widthOf = (index: number) => labelWidths[modulo(index, count)] ?? 0;
  const before = widthOf(current - 1) * SIDE_SCALE;
  const after = widthOf(current + 1) * SIDE_SCALE;
  // What the chevrons and the three labels leave free, split into the four spaces between them.
  // With a width of 360, edges of 22 and labels of 100, the sides take 66 each and 84 is left, so
  // 21 a space and a middle at 180.
  const gap = Math.max(0, (width - 2 * edge - before - widthOf(current) - after) / 4);
  const middle = edge + 2 * gap + before + widthOf(current) / 2;

  // Turns the distance between an option and the moving position into a style, without rendering
  // again during the animation.
  function placeOf(index: number) {
    const own = widthOf(index);
    const aside = edge + gap + (own * SIDE_SCALE) / 2;
    // Centres for the five places, in their order. The outer two lie a full label width outside
    // the frame, where the opacity is 0.
    const centres = [-own, aside, middle, width - aside, width + own];
    // Half a ring further, so that the remainder counts from the option opposite.
    const around = Animated.modulo(Animated.subtract(index + count / 2, position), count);
    // Shifted by the same half ring as the remainder below it is. With 4 options and position 0,
    // index 3 gives (3 + 2) modulo 4 = 1, which is place -1, the left neighbour.
    const inputRange = PLACES.map((place) => place + count / 2);
    const along = (outputRange: number[]) =>
      around.interpolate({ inputRange, outputRange, extrapolate: 'clamp' });
    // Scaling keeps the centre of a label where it is, so half the unscaled width is taken off to
    // get the left edge.
    return {
      opacity: along([0, 0.4, 1, 0.4, 0]),
      transform: [
        { translateX: along(centres.map((centre) => centre - own / 2)) },
        { scale: along([SIDE_SCALE, SIDE_SCALE, 1, SIDE_SCALE, SIDE_SCALE]) },
      ],
    };
  }

  const chevron = (by: 1 | -1) => (
    <Pressable
      {...TOUCH_ONLY}
      hitSlop={space.xs}
      onPress={() => turn(by)}
      style={[styles.chevron, { width: edge, height: minTouch }]}
    >
      <Icon name={by < 0 ? 'chevronLeft' : 'chevronRight'} color={colors.textMuted} />
    </Pressable>
  );

  return (
    <Adjustable
      label={t('trends.period')}
      value={{ min: 0, max: count - 1, now: current, text: options[current]?.label }}
      onStep={turn}
    >
      <GestureHandlerRootView style={{ height: minTouch + space.lg }}>
        <GestureDetector gesture={swipe} touchAction="pan-y">
          <View onLayout={(event) => setWidth(event.nativeEvent.layout.width)} style={styles.frame}>
            {width > 0 &&
              options.map((option, index) => {
                // 0 for the chosen option and 1 or -1 for a neighbour; labels further away are
                // faded out and must not take a press.
                const step = stepBetween(current, index, count);
                return (
                  <Animated.View key={option.value} style={[styles.layer, placeOf(index)]}>
                    <Pressable
                      {...TOUCH_ONLY}
                      disabled={Math.abs(step) !== 1}
                      hitSlop={space.sm}
                      onPress={() => turn(step)}
                      onLayout={({ nativeEvent: { layout } }) =>
                        setLabelWidths((known) =>
                          known[index] === layout.width ? known : { ...known, [index]: layout.width },
                        )
                      }
                    >
                      <AppText
                        variant="display"
                        muted={step !== 0}
                        numberOfLines={1}
                        maxFontSizeMultiplier={1}
                      >
                        {option.label}
                      </AppText>
                    </Pressable>
                  </Animated.View>
                );
              })}
            {chevron(-1)}
            {chevron(1)}
          </View>
        </GestureDetector>
      </GestureHandlerRootView>
    </Adjustable>
  );
}

/** The short way round. */
function stepBetween(from: number, to: number, count: number): number {
  // With 4 options, from 0 to 3 is 3 steps on, more than half, so 1 step back. Exactly half stays
  // a step forward.
  const step = modulo(to - from, count);
  return step > count / 2 ? step - count : step;
}

/** Follows the index on a spring. It counts on beyond the last option, so that the ring never winds back. */
function useRingPosition(index: number, count: number): Animated.Value {
  const position = useAnimatedValue(index);
  // Where the spring is heading, kept apart from the animated value because that one lags behind
  // while it moves.
  const target = useRef(index);
  const reduced = useReducedMotion();

  useEffect(() => {
    // Adds the short step instead of taking the index: from 3 to 0 of 4 options the target becomes
    // 4, and the ring goes on by one rather than back by three.
    target.current += stepBetween(target.current, index, count);
    if (reduced) position.setValue(target.current);
    else Animated.spring(position, { ...SPRING, toValue: target.current }).start();
  }, [count, index, position, reduced]);

  return position;
}

function useSwipe(turn: (by: number) => void) {
  const start = useRef(0);
  return usePanGesture({
    activeOffsetX: [-CLAIMED_AFTER, CLAIMED_AFTER],
    failOffsetY: [-CLAIMED_AFTER, CLAIMED_AFTER],
    disableReanimated: true,
    // Recorded at touch down, before the pan is claimed, so the distance includes the first 12.
    onBegin: ({ absoluteX }) => {
      start.current = absoluteX;
    },
    onDeactivate: ({ absoluteX, canceled }) => {
      const moved = absoluteX - start.current;
      // A drag to the left has a negative distance and turns to the next option. However long the
      // drag, it is one step.
      if (!canceled && Math.abs(moved) > TURNS_AFTER) turn(-Math.sign(moved));
    },
  });
}

const styles = StyleSheet.create({
  frame: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    overflow: 'hidden',
    userSelect: 'none',
  },
  layer: { position: 'absolute', left: 0, top: 0, bottom: 0, justifyContent: 'center' },
  chevron: { alignItems: 'center', justifyContent: 'center' },
});
