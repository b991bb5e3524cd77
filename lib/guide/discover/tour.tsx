/*
 * Walks the reader through the use of one feature in a modal card, one highlighted line at a time.
 * `Tour` holds the index of the current line; the main button moves it on and scrolls there, until
 * on the last line the same button closes. `Line` only draws itself from its index and the current
 * one. The back action, the backdrop, the skip button and the last press all end in the same
 * `onClose`, which in `DiscoverTour` marks the step as done, so a skipped tour counts like a
 * finished one.
 */
import { useRef, useState } from 'react';
import {
  type HostInstance,
  Modal,
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { textList, useTranslation } from '@/i18n/i18n';
import { answerOnce } from '@/platform/screen/double-press';
import { LiveView } from '@/platform/screen/live-view';
import { Pressable } from '@/platform/screen/pressable';
import { takeReaderTo } from '@/platform/screen/reader-focus';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { Mascot } from '@/ui/kit/mascot';
import type { ActivityPalette } from '@/ui/theme/theme';
import { useTheme } from '@/ui/theme/theme-context';

import { GROUP_KIND } from './discover-groups';
import type { Suggestion } from './step-to-suggest';

/**
 * Used as the least width and height, so that a number in large text can stretch the marker
 * instead of being cut off. As a radius it exceeds half the side, which makes a circle at the
 * normal size.
 */
const MARKER = 28;

/** How a feature is used, line by line. A window of its own: no screen lies above it, and the focus stays inside. */
export function Tour({ group, step, onClose }: Suggestion & { onClose: () => void }) {
  const { t } = useTranslation();
  const { colors, radius, shadow, space } = useTheme();
  const insets = useSafeAreaInsets();
  // Counts from 0, while the texts show it plus 1. It is never set back here: `DiscoverTour` gives
  // the tour the step's id as its key, so another step starts with a new state.
  const [current, setCurrent] = useState(0);
  // The caption and title, grouped as one accessible element, so that focus lands on the step
  // count and the name together.
  const heading = useRef<HostInstance>(null);
  const scroller = useRef<ScrollViewInstance>(null);
  // The top of each line inside the scrolled content, filled in by `onLayout`. It is a ref because
  // a new measurement needs no new drawing.
  const lineTops = useRef<number[]>([]);

  const palette = colors.activity[GROUP_KIND[group.id]];
  const title = t(`discover.steps.${step.id}.title`);
  const lines = textList(`discover.steps.${step.id}.how`);
  // With 3 lines it turns true at index 2. `>=` also covers an empty list, where 0 >= -1 makes the
  // button close at once rather than move on to nothing.
  const isLast = current >= lines.length - 1;
  // Reads the ref when called, not while rendering, when the heading may not be mounted yet.
  const toHeading = () => takeReaderTo(heading.current);

  // Called only while a line is left. The scroll stops `space.md` short of the line: with a top of
  // 120 and a space of 16 it goes to 104, which leaves a gap above. A line not yet measured counts
  // as being at 0.
  function next() {
    setCurrent(current + 1);
    // With large text not all lines fit.
    scroller.current?.scrollTo({ y: (lineTops.current[current + 1] ?? 0) - space.md });
  }

  // The window extends under the status and navigation bars, so the insets are added to the
  // padding to keep the card clear of them.
  const margins = {
    padding: space.md,
    paddingTop: insets.top + space.md,
    paddingBottom: insets.bottom + space.md,
  };
  const card = { borderRadius: radius.xl, backgroundColor: colors.surface, boxShadow: shadow };
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      aria-label={title}
      onShow={toHeading}
      onRequestClose={onClose}
    >
      <View style={[styles.window, margins]}>
        <Pressable
          role="button"
          aria-label={t('discover.dismiss')}
          tabIndex={-1}
          // A browser hands a window's focus to the first thing in it, where one key would end the tour.
          onFocus={toHeading}
          onPress={onClose}
          style={[StyleSheet.absoluteFill, { backgroundColor: colors.overlay }]}
        />
        <LiveView style={[styles.card, card]}>
          <View style={[styles.row, { gap: space.md, padding: space.md, backgroundColor: palette.soft }]}>
            <IconBubble name={step.icon} palette={palette} onColor />
            <View ref={heading} accessible style={styles.fill}>
              <AppText variant="caption" color={palette.onMuted}>
                {t('discover.tour.stepOf', { n: current + 1, total: lines.length })}
              </AppText>
              <AppText role="heading" variant="title" color={palette.on} oneLine>
                {title}
              </AppText>
            </View>
            <Mascot size={44} />
          </View>
          <ScrollView ref={scroller} contentContainerStyle={{ gap: space.md, padding: space.md }}>
            {lines.map((text, index) => (
              <View
                key={index}
                onLayout={({ nativeEvent }) => (lineTops.current[index] = nativeEvent.layout.y)}
              >
                <Line text={text} index={index} current={current} palette={palette} />
              </View>
            ))}
          </ScrollView>
          <View style={[styles.row, { gap: space.sm, padding: space.md, paddingTop: space.xs }]}>
            <ChunkyButton
              variant="secondary"
              label={t('discover.tour.skip')}
              onPress={onClose}
              style={styles.fill}
            />
            <ChunkyButton
              label={t(isLast ? 'discover.tour.done' : 'discover.tour.next')}
              background={palette.base}
              foreground={palette.on}
              depthColor={palette.depth}
              onPress={() => answerOnce(isLast ? onClose : next)}
              style={styles.fill}
            />
          </View>
        </LiveView>
      </View>
    </Modal>
  );
}

/**
 * Both numbers count from 0 and are compared with each other; only the marker adds 1 for the
 * reader.
 */
interface LineProps {
  text: string;
  index: number;
  current: number;
  palette: ActivityPalette;
}

function Line({ text, index, current, palette }: LineProps) {
  const { colors, space } = useTheme();
  const toCome = index > current;
  return (
    <View style={[styles.line, { gap: space.md }, toCome && styles.dimmed]}>
      <View style={[styles.marker, { backgroundColor: toCome ? colors.surfaceMuted : palette.base }]}>
        {index < current ? (
          <Icon name="check" size="sm" color={palette.on} />
        ) : (
          <AppText variant="caption" color={toCome ? colors.textMuted : palette.on}>
            {index + 1}
          </AppText>
        )}
      </View>
      <AppText muted={index !== current} style={styles.fill}>
        {text}
      </AppText>
    </View>
  );
}

/**
 * `flex-end` puts the card at the bottom of the window. Because the card may shrink, long tours
 * scroll between the header and the buttons instead of pushing them off the screen, and `overflow`
 * clips the tinted header to the rounded corners.
 */
const styles = StyleSheet.create({
  window: { flex: 1, justifyContent: 'flex-end' },
  card: { flexShrink: 1, overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'flex-start' },
  dimmed: { opacity: 0.35 },
  marker: {
    minWidth: MARKER,
    minHeight: MARKER,
    borderRadius: MARKER,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
