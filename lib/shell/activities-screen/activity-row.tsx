/*
 * Draws one row of the list of activities: icon, name, two arrows and, unless the activity has to
 * stay visible, a switch that hides it. The row doesn't change the order itself; it reports arrow
 * presses and drag offsets to its parent, which answers with new values of `top` and `dragged`.
 * Its animated `y` has two writers that take turns: the finger while the row is dragged, and the
 * effect that brings it to `top` at other times. For this the parent has to set `dragged` once a
 * drag begins and clear it after the drop.
 */
import { useEffect, useRef } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';

import type { BabyActivityKind } from '@/data/entry/entry';
import { useTranslation } from '@/i18n/i18n';
import { NATIVE_DRIVER } from '@/platform/screen/native-driver';
import { Pressable } from '@/platform/screen/pressable';
import { useSettings } from '@/settings/settings';
import { ALWAYS_VISIBLE } from '@/settings/settings-fields';
import { Toggle } from '@/ui/form/toggle';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { useAnimatedValue } from '@/ui/kit/use-animated-value';
import { useReducedMotion } from '@/ui/kit/use-reduced-motion';
import { useTightWords } from '@/ui/kit/use-tight-words';
import { useTheme } from '@/ui/theme/theme-context';

import { useHoldAndDrag } from './use-hold-and-drag';

const SETTLE = { speed: 24, bounciness: 4, useNativeDriver: NATIVE_DRIVER };
const ARROW_WIDTH = 36;
/** With larger text than this, or on a narrow screen, the name needs the room of the icon. */
const ICON_UP_TO = 1.2;

interface ActivityRowProps {
  kind: BabyActivityKind;
  /** Where the row stands in the list. */
  top: number;
  height: number;
  /** None for a row that can't go further. */
  onMoveUp?: () => void;
  onMoveDown?: () => void;
  dragged: boolean;
  /** How far the finger is from where it took the row. */
  onDrag: (offset: number) => void;
  onDrop: (offset: number) => void;
}

export function ActivityRow({ kind, top, height, dragged, onDrag, onDrop, ...arrows }: ActivityRowProps) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const { hiddenActivities, setActivityHidden } = useSettings();
  const tight = useTightWords();
  // Both conditions have to hold: a font scale of exactly 1.2 still leaves the icon, 1.3 takes it
  // away however wide the screen is.
  const hasIcon = useWindowDimensions().fontScale <= ICON_UP_TO && !tight;
  const reduced = useReducedMotion();
  const y = useAnimatedValue(top);
  // Where the row stood when it was taken. The offsets count from there, even if the parent
  // changes `top` during the drag: taken at 192 and moved by -50, the row is at 142, whatever
  // `top` says by then.
  const taken = useRef(top);

  // While the row is dragged, `y` belongs to the finger. When `dragged` turns false the effect
  // runs again and the row springs from where it was let go to its place, or jumps there with
  // reduced motion. The cleanup stops a running spring, which would otherwise pull against the
  // finger or a newer `top`.
  useEffect(() => {
    if (dragged) return;
    if (reduced) {
      y.setValue(top);
      return;
    }
    const settle = Animated.spring(y, { ...SETTLE, toValue: top });
    settle.start();
    return () => settle.stop();
  }, [dragged, reduced, top, y]);

  const hold = useHoldAndDrag({
    onTake: () => {
      taken.current = top;
      // An offset of 0 tells the parent which row is held before the finger has moved.
      onDrag(0);
    },
    onDrag: (offset) => {
      // Moves the row directly, without waiting for the parent to render.
      y.setValue(taken.current + offset);
      onDrag(offset);
    },
    onDrop,
  });

  const activity = t(`activity.${kind}`);
  const palette = colors.activity[kind];
  const alwaysVisible = ALWAYS_VISIBLE.includes(kind);
  const hidden = hiddenActivities.includes(kind);
  // The rows are positioned absolutely, so the height has to be given. The place is a transform
  // and not a `top` style, because the native driver can't animate layout properties.
  const place = { height, transform: [{ translateY: y }] };
  const room = { gap: space.sm, paddingHorizontal: space.md, paddingVertical: 0 };
  return (
    <GestureDetector gesture={hold}>
      <Animated.View style={[styles.place, dragged && styles.above, place]}>
        <Card background={dragged ? palette.soft : undefined} style={[styles.row, room]}>
          {hasIcon && (
            <View style={hidden && styles.hidden}>
              <IconBubble name={kind} palette={palette} />
            </View>
          )}
          <View style={styles.texts}>
            <AppText
              variant="bodyBold"
              // A single word has to fit on its line, or it would be broken in two.
              numberOfLines={activity.includes(' ') ? 2 : 1}
              adjustsFontSizeToFit
              minimumFontScale={0.7}
            >
              {activity}
            </AppText>
            {alwaysVisible && (
              <AppText variant="caption" muted oneLine>
                {t('activities.always')}
              </AppText>
            )}
          </View>
          <View style={styles.arrows}>
            <Arrow icon="chevronUp" label={t('activities.moveUp', { activity })} onPress={arrows.onMoveUp} />
            <Arrow
              icon="chevronDown"
              label={t('activities.moveDown', { activity })}
              onPress={arrows.onMoveDown}
            />
          </View>
          {!alwaysVisible && (
            <Toggle
              label={t('activities.show', { activity })}
              value={!hidden}
              onChange={(shown) => setActivityHidden(kind, !shown)}
            />
          )}
        </Card>
      </Animated.View>
    </GestureDetector>
  );
}

interface ArrowProps {
  icon: 'chevronUp' | 'chevronDown';
  label: string;
  onPress?: () => void;
}

/**
 * Without `onPress` the arrow is disabled and faint but keeps its width, so the names and switches
 * of all rows stay in line.
 */
function Arrow({ icon, label, onPress }: ArrowProps) {
  const { colors } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={label}
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.arrow, pressed && styles.pressed, !onPress && styles.atEnd]}
    >
      <Icon name={icon} color={colors.text} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: 0, right: 0 },
  row: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  above: { zIndex: 1 },
  hidden: { opacity: 0.4 },
  texts: { flex: 1 },
  arrows: { flexDirection: 'row', alignSelf: 'stretch' },
  arrow: { width: ARROW_WIDTH, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  atEnd: { opacity: 0.3 },
});
