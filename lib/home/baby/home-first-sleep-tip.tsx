/*
 * Shows a bubble with an arrow beside the place where a first sleep or feed is logged. One
 * preference holds the place that is armed, and false once the tip is over. `FirstSleepTip`
 * compares it with its own place; a log that has happened or a press on the button writes false,
 * and the preference then hides the bubble. The parent can follow the visibility through `onShow`.
 */
import { useEffect, useEffectEvent } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { usePreference, writePreference } from '@/data/diary/preferences';
import { FIRST_SLEEP_TIP, type FirstLogTip } from '@/guide/welcome/first-sleep-tip';
import { useTranslation } from '@/i18n/i18n';
import { LiveView } from '@/platform/screen/live-view';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Mascot } from '@/ui/kit/mascot';
import { usePulse } from '@/ui/kit/use-pulse';
import { useReducedMotion } from '@/ui/kit/use-reduced-motion';
import { useTheme } from '@/ui/theme/theme-context';

/**
 * The path of the arrow runs from (0, 12) over (12, 0) to (24, 12), a triangle with its tip up.
 * `Arrow` turns it around for a bubble that stands above its anchor.
 */
const ARROW_WIDTH = 24;
const ARROW_HEIGHT = 12;
const BOB = 5;
const HALF_BOB = 700;
const BOB_EASING = Easing.inOut(Easing.quad);

interface FirstSleepTipProps {
  name: string;
  /** Whether what the tip asks for has happened. */
  sleeping: boolean;
  at?: FirstLogTip;
  /** Draws it above its anchor, in place of below. */
  above?: boolean;
  onShow?: (visible: boolean) => void;
}

/** Points new parents at where the first sleep or feed is logged, until it is. It overlays what is beside it. */
export function FirstSleepTip({ name, sleeping, at = 'sleep', above = false, onShow }: FirstSleepTipProps) {
  // With nothing stored the value is null, which arms neither place, so the tip needs an earlier
  // write to show at all.
  const stored = usePreference<FirstLogTip | boolean | null>(FIRST_SLEEP_TIP, null);
  // An earlier version stored a plain yes.
  const armed = stored === at || (stored === true && at === 'sleep');
  // `sleeping` hides the tip in the same render, without waiting for the preference to be written.
  const visible = armed && !sleeping;

  // Disarms only from the place that is armed. With 'sleep' stored, a tip at 'feed' whose feed is
  // logged has `armed` false and writes nothing, so the tip for the sleep survives.
  useEffect(() => {
    if (armed && sleeping) disarm();
  }, [armed, sleeping]);

  // An effect event reads the latest `onShow` without being a dependency. A parent that passes a
  // new function on each render is therefore told again only when `visible` changes. It also hears
  // the first value, on mount.
  const tellVisible = useEffectEvent(() => onShow?.(visible));
  useEffect(() => tellVisible(), [visible]);

  return visible && <Bubble name={name} at={at} above={above} onDone={disarm} />;
}

/**
 * False matches no place and isn't the old yes, so it ends the tip for both places. Nobody waits
 * for the write.
 */
function disarm(): void {
  void writePreference(FIRST_SLEEP_TIP, false);
}

interface BubbleProps {
  name: string;
  at: FirstLogTip;
  above: boolean;
  onDone: () => void;
}

function Bubble({ name, at, above, onDone }: BubbleProps) {
  const { t } = useTranslation();
  const { colors, radius, shadow, space } = useTheme();
  const palette = colors.activity[at];
  // The colours follow the activity the tip asks for, so the bubble matches what it points at.
  const look = {
    gap: space.sm,
    padding: space.md,
    borderRadius: radius.lg,
    backgroundColor: palette.soft,
    boxShadow: shadow,
  };
  return (
    <View style={[styles.place, above ? styles.above : styles.below]}>
      <Arrow color={palette.depth} down={above} />
      <LiveView style={look}>
        <View style={[styles.row, { gap: space.sm }]}>
          <Mascot size={40} />
          <View style={styles.texts}>
            <AppText variant="bodyBold" color={palette.on}>
              {t('welcome.tip.title')}
            </AppText>
            <AppText variant="caption" color={palette.on}>
              {t(at === 'sleep' ? 'welcome.tip.body' : 'welcome.tip.feedBody', { name })}
            </AppText>
          </View>
        </View>
        <ChunkyButton
          label={t('welcome.tip.ok')}
          background={palette.on}
          foreground={palette.soft}
          depthColor={palette.depth}
          onPress={onDone}
        />
      </LiveView>
    </View>
  );
}

/** Nods towards what it points at. */
function Arrow({ color, down }: { color: string; down: boolean }) {
  // With reduced motion the pulse is told not to run.
  const bob = usePulse(!useReducedMotion(), HALF_BOB, BOB_EASING);
  // The rotation stands before this shift in the transform, so the shift follows the turned axis:
  // -5 moves the arrow up below an anchor, and down above one. Swapping the two would make the
  // turned arrow nod away from its anchor.
  const translateY = bob.interpolate({ inputRange: [0, 1], outputRange: [0, -BOB] });
  return (
    <Animated.View
      style={[styles.arrow, { transform: [{ rotate: down ? '180deg' : '0deg' }, { translateY }] }]}
    >
      <Svg width={ARROW_WIDTH} height={ARROW_HEIGHT}>
        <Path d={`M0 ${ARROW_HEIGHT} L${ARROW_WIDTH / 2} 0 L${ARROW_WIDTH} ${ARROW_HEIGHT}z`} fill={color} />
      </Svg>
    </Animated.View>
  );
}

/**
 * The bubble is out of the layout and starts at the edge of its parent, as wide as that. The
 * padding of `BOB` is the room the arrow nods into. The arrow is the first child in both cases,
 * and `column-reverse` brings it to the bottom when the bubble is above.
 */
const styles = StyleSheet.create({
  place: { position: 'absolute', left: 0, right: 0 },
  below: { top: '100%', paddingTop: BOB, flexDirection: 'column' },
  above: { bottom: '100%', paddingBottom: BOB, flexDirection: 'column-reverse' },
  arrow: { alignSelf: 'center' },
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
});
