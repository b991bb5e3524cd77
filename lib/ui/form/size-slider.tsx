import { useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';

import { clamp01 } from '../kit/easings';
import { Icon } from '../kit/icon';
import type { IconName } from '../kit/icons';
import { useTheme } from '../theme/theme-context';
import { Adjustable } from './adjustable';
import { useFieldDim, useFieldLocked } from './field-lock';

const KNOB = 28;
const TRACK = 8;
const RING = 3;
const ICON = 20;
/** The same icon twice says small and large by its size. */
const SMALL_ICON = 12;
const LARGE_ICON = 24;
/** For who turns it without dragging. */
const STEP = 0.1;

interface SizeSliderProps {
  /** From 0 to 1. */
  value: number;
  onChange: (value: number) => void;
  /** A finger takes the knob, or lets it go. */
  onDrag?: (active: boolean) => void;
  color: string;
  label: string;
  /** At both ends. */
  icons?: readonly [IconName, IconName];
  iconColor?: string;
  track?: string;
}

/** Sets a size by dragging a knob. */
export function SizeSlider({
  value,
  onChange,
  onDrag,
  color,
  label,
  icons = ['star', 'star'],
  iconColor,
  track,
}: SizeSliderProps) {
  const { colors, minTouch, radius, shadow, space } = useTheme();
  const locked = useFieldLocked();
  const dim = useFieldDim();
  const [width, setWidth] = useState(0);
  const edge = useRef(0);

  const [first, second] = icons;
  const sizes = first === second ? [SMALL_ICON, LARGE_ICON] : [ICON, ICON];
  const left = value * Math.max(0, width - KNOB);
  const trackLook = { borderRadius: radius.pill, backgroundColor: track ?? colors.surfaceMuted };
  const fillLook = { width: left + KNOB / 2, borderRadius: radius.pill, backgroundColor: color };
  const knobLook = { left, borderColor: color, backgroundColor: colors.surface, boxShadow: shadow };

  function follow({ nativeEvent }: GestureResponderEvent) {
    const fraction = (nativeEvent.pageX - edge.current - KNOB / 2) / Math.max(1, width - KNOB);
    onChange(Math.round(clamp01(fraction) * 100) / 100);
  }

  function grab(event: GestureResponderEvent) {
    // Only now: later on, Android measures `locationX` within whatever the finger has drifted onto.
    edge.current = event.nativeEvent.pageX - event.nativeEvent.locationX;
    onDrag?.(true);
    follow(event);
    // Keeps Android's own scroll views from taking the touch over.
    return true;
  }

  return (
    <View style={[styles.row, { gap: space.sm }, dim]}>
      <Icon name={first} size={sizes[0]} color={iconColor ?? colors.textMuted} />
      <Adjustable
        label={label}
        value={{ min: 0, max: 100, now: Math.round(value * 100) }}
        onStep={(by) => onChange(clamp01(value + by * STEP))}
        disabled={locked}
        style={styles.rest}
      >
        <View
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
          onStartShouldSetResponder={() => !locked}
          onMoveShouldSetResponder={() => !locked}
          onResponderTerminationRequest={() => false}
          onResponderGrant={grab}
          onResponderMove={follow}
          onResponderRelease={() => onDrag?.(false)}
          onResponderTerminate={() => onDrag?.(false)}
          style={[styles.area, { height: minTouch }]}
        >
          <View style={[styles.track, trackLook]}>
            <View style={[styles.fill, fillLook]} />
          </View>
          <View style={[styles.knob, knobLook]} />
        </View>
      </Adjustable>
      <Icon name={second} size={sizes[1]} color={iconColor ?? colors.textMuted} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  rest: { flex: 1 },
  // The touch is measured from the left edge of what it lands on, so that has to be the area itself.
  area: { justifyContent: 'center', pointerEvents: 'box-only' },
  track: { height: TRACK },
  fill: { height: TRACK },
  knob: { position: 'absolute', width: KNOB, height: KNOB, borderRadius: KNOB / 2, borderWidth: RING },
});
