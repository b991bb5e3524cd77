import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useReducer, useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

import { CLIPPED } from '@/platform/screen/clipped';
import { haptics } from '@/platform/screen/haptics';

import { useAnimatedValue } from '../kit/use-animated-value';
import { useReducedMotion } from '../kit/use-reduced-motion';
import { useTheme } from '../theme/theme-context';
import { WheelList } from './wheel-list';
import type { WheelListHandle } from './wheel-list-types';
import { WheelNumber } from './wheel-number';
import { middleRow, nearestRow, ROW_HEIGHT, rowAt, valueOfRow } from './wheel-rows';

export interface WheelHandle {
  /** The value that is seen in the band, also while the wheel still turns. */
  shownValue(): number;
}

interface RollingWheelProps {
  ref: Ref<WheelHandle>;
  count: number;
  value: number;
  onChange: (value: number) => void;
  onPressValue: () => void;
}

/** The turning part of a wheel. At rest it shows the caller's value, whatever it was turned to. */
export function RollingWheel({ ref, count, value, onChange, onPressValue }: RollingWheelProps) {
  const { colors, radius } = useTheme();
  const reducedMotion = useReducedMotion();
  const restOffset = middleRow(value, count) * ROW_HEIGHT;
  const offset = useAnimatedValue(restOffset);
  const list = useRef<WheelListHandle>(null);
  const position = useRef(restOffset);
  const turnsBack = useRef(false);
  const chosen = useRef<number | null>(null);
  // A choice that the caller refuses changes no value, and yet the wheel has to follow.
  const [choices, countChoice] = useReducer((before: number) => before + 1, 0);

  useImperativeHandle(ref, () => ({
    shownValue: () => (turnsBack.current ? value : valueOfRow(rowAt(position.current), count)),
  }));

  const follow = useEffectEvent(() => {
    const refused = chosen.current !== null && chosen.current !== value;
    chosen.current = null;
    // A row that was only pressed has moved nothing, so no end of a way back would ever be told.
    const turned = valueOfRow(rowAt(position.current), count) !== value;
    if (refused && turned && !reducedMotion) turnBack();
    else standAt(value);
  });
  useEffect(() => follow(), [value, count, choices]);

  function turnBack() {
    turnsBack.current = true;
    list.current?.scrollTo(nearestRow(rowAt(position.current), value, count) * ROW_HEIGHT, true);
  }

  /** Always in the middle copy, so that the list never ends. The band holds the same number before and after. */
  function standAt(next: number) {
    const target = middleRow(next, count) * ROW_HEIGHT;
    const isThere = Math.abs(target - position.current) <= 1;
    position.current = target;
    turnsBack.current = false;
    if (!isThere) list.current?.scrollTo(target, false);
  }

  function scroll(to: number) {
    if (!turnsBack.current && rowAt(to) !== rowAt(position.current)) haptics.tick();
    position.current = to;
  }

  function settle(at: number) {
    const next = valueOfRow(rowAt(at), count);
    position.current = at;
    standAt(next);
    if (next !== value) choose(next);
  }

  function choose(next: number) {
    chosen.current = next;
    onChange(next);
    countChoice();
  }

  function pressRow(row: number) {
    const pressed = valueOfRow(row, count);
    if (pressed === value) onPressValue();
    else choose(pressed);
  }

  const turn = Animated.multiply(Animated.modulo(offset, count * ROW_HEIGHT), -1);
  return (
    <>
      <WheelList
        ref={list}
        count={count}
        startOffset={restOffset}
        offset={offset}
        onScroll={scroll}
        onRest={settle}
        onPressRow={pressRow}
      />
      {/* The lens: the same numbers at full strength, seen only within the band. */}
      <View style={[styles.lens, { backgroundColor: colors.surfaceMuted, borderRadius: radius.md }]}>
        <Animated.View style={{ transform: [{ translateY: turn }] }}>
          {Array.from({ length: count + 1 }, (_, row) => (
            <WheelNumber key={row} value={valueOfRow(row, count)} />
          ))}
        </Animated.View>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  lens: {
    position: 'absolute',
    top: ROW_HEIGHT,
    left: 0,
    right: 0,
    height: ROW_HEIGHT,
    ...CLIPPED,
    pointerEvents: 'none',
  },
});
