import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import {
  Animated,
  type GestureResponderEvent,
  type HostInstance,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';

import { sameValue } from '@/data/values/same-value';
import { GRABBED } from '@/platform/screen/grabbed';
import { useAnimatedValue } from '@/ui/kit/use-animated-value';

import { NO_PLACE, type Place } from '../look/look';
import { turned } from '../motion/mapped';
import {
  fixedBy,
  followed,
  type Footing,
  type Gesture,
  gestureAt,
  isTap,
  placeAfter,
  snapOf,
} from './gesture';
import { useSnapRegistry } from './snap-area';
import { NO_SNAP, type Point, type Surroundings } from './snapping';

export interface MovableProps extends Footing {
  place?: Place;
  /** Once, at the end of a gesture that has changed the place. */
  onChange: (place: Place) => void;
  onDrag: (active: boolean) => void;
  onTap: () => void;
  /** Without it the element neither snaps nor is snapped to. */
  snap?: boolean;
  /** It stands at its place, and takes no touches. */
  locked?: boolean;
  /** For a layer over the whole card, which is taken only by what is drawn on it. */
  pointerEvents?: 'box-none';
  label?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

interface Drag {
  gesture: Gesture;
  fix: Point;
  /** Arrives a moment after the finger. */
  surroundings?: Surroundings | null;
}

/** An element of a card that one finger drags, and two pinch and twist. It follows them without drawing anything again. */
export function Movable({
  place = NO_PLACE,
  onChange,
  onDrag,
  onTap,
  snap = true,
  locked = false,
  pointerEvents,
  label,
  style,
  children,
  ...footing
}: MovableProps) {
  const registry = useSnapRegistry();
  const view = useRef<HostInstance>(null);
  const running = useRef<Drag | null>(null);
  const { transform, show } = useShownPlace(place, footing);

  useEffect(() => {
    if (snap && view.current) return registry.add(view.current);
  }, [registry, snap]);

  function grant(event: GestureResponderEvent) {
    const drag: Drag = { gesture: gestureAt(fingersOf(event)), fix: NO_SNAP.fix };
    running.current = drag;
    onDrag(true);
    if (snap) void registry.measureAround(view.current).then((found) => (drag.surroundings = found));
    // Keeps Android's own views from taking the gesture away.
    return true;
  }

  function recount(event: GestureResponderEvent) {
    const drag = running.current;
    if (drag) drag.gesture = { ...drag.gesture, fingers: fingersOf(event) };
  }

  function move(event: GestureResponderEvent) {
    const drag = running.current;
    if (!drag) return;
    const gesture = followed(drag.gesture, fingersOf(event));
    const { fix, guides } = drag.surroundings ? snapOf(gesture, drag.surroundings, footing.width) : NO_SNAP;
    drag.gesture = gesture;
    drag.fix = fix;
    if (!sameValue(guides, registry.guides.get())) registry.guides.set(guides);
    // It stays until it is measured, or its way so far would count twice and it would snap beside the guide.
    if (snap && drag.surroundings === undefined) return;
    show(placeAfter(place, fixedBy(gesture, fix), footing));
  }

  function release() {
    const drag = running.current;
    if (!drag) return;
    running.current = null;
    registry.guides.set(NO_SNAP.guides);

    const gesture = fixedBy(drag.gesture, drag.fix);
    const tapped = isTap(gesture);
    const next = tapped ? place : placeAfter(place, gesture, footing);
    show(next);
    if (!sameValue(next, place)) onChange(next);
    onDrag(false);
    if (tapped) onTap();
  }

  const touches = locked ? styles.untouchable : pointerEvents && styles.holey;
  return (
    <Animated.View
      ref={view}
      collapsable={false}
      role={locked ? undefined : 'group'}
      aria-label={locked ? undefined : label}
      onStartShouldSetResponder={() => !locked}
      onResponderTerminationRequest={() => false}
      onResponderGrant={grant}
      onResponderStart={recount}
      onResponderEnd={recount}
      onResponderMove={move}
      onResponderRelease={release}
      onResponderTerminate={release}
      style={[style, styles.grabbed, touches, { transform }]}
    >
      {children}
    </Animated.View>
  );
}

function fingersOf({ nativeEvent }: GestureResponderEvent): Point[] {
  return nativeEvent.touches.map(({ pageX, pageY }) => ({ x: pageX, y: pageY }));
}

/** The transform of the `place`, or of the one last given to `show` until the place changes. */
function useShownPlace(place: Place, { width, height }: Footing) {
  const x = useAnimatedValue(place.x * width);
  const y = useAnimatedValue(place.y * height);
  const s = useAnimatedValue(place.s);
  const r = useAnimatedValue(place.r);

  function show(shown: Place) {
    x.setValue(shown.x * width);
    y.setValue(shown.y * height);
    s.setValue(shown.s);
    r.setValue(shown.r);
  }

  const settle = useEffectEvent(show);
  useLayoutEffect(() => settle(place), [place, width, height]);

  return {
    transform: [{ translateX: x }, { translateY: y }, { scale: s }, { rotate: turned(r, 0, 1) }],
    show,
  };
}

const styles = StyleSheet.create({
  grabbed: GRABBED,
  untouchable: { pointerEvents: 'none' },
  holey: { pointerEvents: 'box-none' },
});
