/*
 * Draws one day as a horizontal bar, with a scale of hours and a legend under it. The day comes in
 * as fractions of the bar's width, which percent turns into offsets and widths, so nothing has to
 * be measured. The marks and the legend's swatches take their colours from the same table, so the
 * two can't drift apart. The scale and the legend are hidden from screen readers.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

import { type Day, stripOf } from './day';

/**
 * The labels are spread evenly over the row, whatever they say, so these hours must stay equally
 * far apart to match the bar.
 */
const MARKS = [0, 6, 12, 18, 24];
const DOT = 8;

/**
 * A part of 0.25 gives '25%'. The const assertion keeps the type a template with a percent sign,
 * which React Native's styles accept where they refuse a plain string.
 */
const percent = (part: number) => `${100 * part}%` as const;

/** The day from midnight to midnight: sleeps as blocks, feeds as dots above, diapers as dots below. */
export function HoursStrip({ day }: { day: Day }) {
  const { t } = useTranslation();
  const { colors, fontSize, radius, space } = useTheme();
  const strip = stripOf(day);
  const { sleep, feed, diaper } = colors.activity;
  const inks = { sleep: sleep.base, feed: feed.on, diaper: diaper.on };

  return (
    <View style={{ gap: space.xs }}>
      <View style={[styles.bar, { borderRadius: radius.pill, backgroundColor: colors.surfaceMuted }]}>
        {strip.sleeps.map(({ from, length }, index) => (
          <View
            key={index}
            style={[
              styles.block,
              { left: percent(from), width: percent(length), backgroundColor: inks.sleep },
            ]}
          />
        ))}
        {(['feed', 'diaper'] as const).map((kind) =>
          strip[kind].map((place, index) => (
            <View
              key={`${kind} ${index}`}
              style={[styles.dot, styles[kind], { left: percent(place), backgroundColor: inks[kind] }]}
            />
          )),
        )}
      </View>
      <View aria-hidden style={styles.marks}>
        {MARKS.map((hour) => (
          <AppText key={hour} variant="caption" muted style={{ fontSize: fontSize.tab }}>
            {`${hour}h`}
          </AppText>
        ))}
      </View>
      <View aria-hidden style={[styles.legend, { columnGap: space.md }]}>
        {(['sleep', 'feed', 'diaper'] as const).map((kind) => (
          <View key={kind} style={[styles.key, { gap: space.xs }]}>
            <View style={[styles.swatch, { backgroundColor: inks[kind] }]} />
            <AppText variant="caption" muted>
              {t(`activity.${kind}`)}
            </AppText>
          </View>
        ))}
      </View>
    </View>
  );
}

/**
 * The negative margin of half a dot, 4, centres it on its moment. The bar clips what sticks out,
 * so a dot at 0 or 1 shows by half at most. Of the height of 28, feeds take 4 to 12 and diapers 16
 * to 24, so the two rows never touch.
 */
const styles = StyleSheet.create({
  bar: { height: 28, overflow: 'hidden' },
  block: { position: 'absolute', top: 0, bottom: 0 },
  dot: { position: 'absolute', width: DOT, height: DOT, marginLeft: -DOT / 2, borderRadius: DOT / 2 },
  feed: { top: 4 },
  diaper: { bottom: 4 },
  marks: { flexDirection: 'row', justifyContent: 'space-between' },
  legend: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  key: { flexDirection: 'row', alignItems: 'center' },
  swatch: { width: 10, height: 10, borderRadius: 5 },
});
