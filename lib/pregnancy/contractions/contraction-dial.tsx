/*
 * Draws the round dial that starts and stops a contraction, with the time since a given moment in
 * its middle. The parent owns the state: it passes in whether one is running and since when, and
 * gets the press back. The ticking clock is read here, so that the seconds redraw this component
 * and not the whole page. A transparent button lies over the ring and shares its pressed state
 * with the view beneath.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { MINUTE } from '@/data/time/dates';
import { useTranslation } from '@/i18n/i18n';
import { haptics } from '@/platform/screen/haptics';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { Breathing } from '@/ui/kit/breathing';
import { Icon } from '@/ui/kit/icon';
import { ProgressRing } from '@/ui/kit/progress-ring';
import { useNow } from '@/ui/kit/use-now';
import { useTheme } from '@/ui/theme/theme-context';

import { shortStopwatch } from './contractions';

/**
 * The disc is 36 smaller than the dial, which leaves 18 on each side for the ring's stroke of 10
 * and some air. Change the three together.
 */
const DIAL = 220;
const DISC = 184;
const STROKE = 10;

interface ContractionDialProps {
  running: boolean;
  /** When the running contraction began, or else the last one; none before the first. */
  since: number | undefined;
  onPress: () => void;
}

/** The one thing on its screen that ticks. */
export function ContractionDial({ running, since, onPress }: ContractionDialProps) {
  const { t } = useTranslation();
  const { colors, motion, space } = useTheme();
  // The hook sits in this component on purpose of scope: a parent that called it would redraw with
  // the clock too.
  const now = useNow();
  // Kept in state because the button is a sibling of the ring: its press has to shrink the view
  // around both.
  const [pressed, setPressed] = useState(false);
  // A start can lie just after the last tick, which would give a negative time, so it is held at
  // 0. Null means that there was no contraction yet, which differs from an elapsed time of 0.
  const elapsed = since === undefined ? null : Math.max(0, now - since);
  const palette = running ? colors.meaning.calm : colors.activity.pregnancy;
  // Running comes first; the invitation to tap appears just when nothing runs and there is no
  // earlier contraction to count from.
  const caption = t(
    `pregnancy.contractions.${running ? 'running' : elapsed === null ? 'tapToStart' : 'sinceLast'}`,
  );

  // The ring goes round once a minute while one runs: at 95 seconds, 35 of 60 are left over, so it
  // is about 58% full. Between contractions it stays empty, though the time goes on. The texts
  // don't grow with the system's font size, because the disc has a fixed one.
  return (
    <View style={styles.centre}>
      <Breathing active={running}>
        <View collapsable={false} style={pressed && { transform: [{ scale: motion.pressScale }] }}>
          <ProgressRing
            size={DIAL}
            stroke={STROKE}
            progress={running ? ((elapsed ?? 0) % MINUTE) / MINUTE : 0}
            color={running ? palette.on : palette.base}
            track={running ? palette.base : palette.soft}
          >
            <View style={[styles.disc, { paddingHorizontal: space.md, backgroundColor: palette.soft }]}>
              <Icon name="contraction" size="lg" color={palette.on} />
              <AppText
                variant="hero"
                color={palette.on}
                oneLine
                maxFontSizeMultiplier={1}
                style={[styles.text, styles.steady]}
              >
                {elapsed === null ? '0:00' : shortStopwatch(elapsed / 1000)}
              </AppText>
              <AppText
                variant="caption"
                maxFontSizeMultiplier={1}
                color={palette.onMuted}
                style={[styles.text, { paddingHorizontal: space.sm }]}
              >
                {caption}
              </AppText>
            </View>
          </ProgressRing>
          {/* Over the time, not around it: a screen reader can then read that, and the button's name doesn't tick. */}
          <Pressable
            role="button"
            aria-label={t(running ? 'pregnancy.contractions.stop' : 'pregnancy.contractions.start')}
            onPressIn={() => setPressed(true)}
            onPressOut={() => setPressed(false)}
            onPress={() => {
              // The tap is felt at once, before the handler starts its work.
              haptics.tap();
              onPress();
            }}
            style={[StyleSheet.absoluteFill, styles.dial]}
          />
        </View>
      </Breathing>
    </View>
  );
}

/**
 * The button's radius is half the dial, so it is as round as the ring. Tabular figures have equal
 * widths, which keeps the time from shifting as it ticks.
 */
const styles = StyleSheet.create({
  centre: { alignItems: 'center' },
  dial: { borderRadius: DIAL / 2 },
  disc: { width: DISC, height: DISC, borderRadius: DISC / 2, alignItems: 'center', justifyContent: 'center' },
  text: { alignSelf: 'stretch', textAlign: 'center' },
  steady: { fontVariant: ['tabular-nums'] },
});
