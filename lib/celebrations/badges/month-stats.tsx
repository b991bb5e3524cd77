/*
 * Turns a month's summary into badges, each with a number that counts up, its words and a small
 * icon. `monthStatsOf` picks the figures worth showing, and its result goes to MonthStats as
 * `items`. MonthStats sets when each badge enters, floats and counts, and StatBadge fits the
 * number and the words into the size it is given.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import type { BadgeShape } from '@/studio/drawings/badge-path';
import { Bob } from '@/studio/motion/bob';
import { CountUp } from '@/studio/motion/count-up';
import { AppText } from '@/ui/kit/app-text';
import { Enter } from '@/ui/kit/enter';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { useTheme } from '@/ui/theme/theme-context';

import type { MonthSummary } from '../stats/month-summary';
import { StitchedBadge } from './stitched-badge';

/**
 * Their order is the order on screen. `figure` names the field of the summary and `label` the end
 * of the text's key; the two differ for sleep, which is read from `sleepHours`.
 */
const FIGURES = [
  { figure: 'sleepHours', label: 'sleep', icon: 'sleep', kind: 'sleep' },
  { figure: 'feeds', label: 'feeds', icon: 'feed', kind: 'feed' },
  { figure: 'diapers', label: 'diapers', icon: 'diaper', kind: 'diaper' },
  { figure: 'firsts', label: 'firsts', icon: 'firsts', kind: 'firsts' },
  { figure: 'foods', label: 'foods', icon: 'food', kind: 'routine' },
] as const;

/** Of its font size. */
const DIGIT_WIDTH = 0.6;

export type MonthStat = (typeof FIGURES)[number] & { n: number };

/** What there was none of gets no badge. */
export function monthStatsOf(summary: MonthSummary): MonthStat[] {
  // A month with 4 feeds and nothing else gives one badge, and an empty month gives an empty list.
  return FIGURES.map((row) => ({ ...row, n: summary[row.figure] })).filter(({ n }) => n > 0);
}

interface MonthStatsProps {
  items: readonly MonthStat[];
  /** Of one badge. */
  size: number;
  gap: number;
  delay?: number;
  /**
   * With `none` the figures still stand on a badge: the scallop.
   */
  badge?: BadgeShape | 'none';
}

/** A month's figures on badges that count up. All their motion follows the motion clock. */
export function MonthStats({ items, size, gap, delay = 900, badge = 'none' }: MonthStatsProps) {
  // Wide enough for three badges with their gaps, so a fourth wraps into a second, centred row. At
  // size 100 and gap 12 that is 325, with 1 to spare so that rounding doesn't push the third one
  // down.
  return (
    <View style={[styles.row, { gap, maxWidth: 3 * size + 2 * gap + 1 }]}>
      {items.map((item, index) => {
        // With a delay of 900 the badges enter at 900, 1040, 1180 and so on, and each number
        // starts 250 after its badge.
        const enters = delay + 140 * index;
        return (
          <Enter key={item.label} delay={enters} duration={420} distance={16}>
            <Bob distance={3} duration={1700 + 230 * index} delay={delay + 600} tilt={3}>
              <StatBadge
                item={item}
                shape={badge === 'none' ? 'scallop' : badge}
                size={size}
                tilt={index % 2 === 0 ? -6 : 6}
                delay={enters + 250}
              />
            </Bob>
          </Enter>
        );
      })}
    </View>
  );
}

interface StatBadgeProps {
  item: MonthStat;
  shape: BadgeShape;
  size: number;
  /**
   * In degrees, for the whole badge. The corner icon lies inside it and turns by −2 times as much,
   * so at −6 it ends up at +6.
   */
  tilt: number;
  delay: number;
}

function StatBadge({ item: { kind, icon, label, n }, shape, size, tilt, delay }: StatBadgeProps) {
  const { t } = useTranslation();
  const { colors, fontSize } = useTheme();
  const { fontScale } = useWindowDimensions();
  const palette = colors.activity[kind];
  const words = t(`celebrate.stats.label.${label}`, { count: n });

  // By the final figure, so that it keeps its size while it counts.
  const figureWidth = Math.max(3, String(n).length) * DIGIT_WIDTH * fontSize.hero * fontScale;
  // Shrinks a number wider than 0.62 of the badge and never enlarges one: at size 100 a width of
  // 124 gives 0.5. Because at least three digits are reckoned with, 5 and 120 get the same scale.
  const scale = Math.min(1, (0.62 * size) / figureWidth);
  // A transform leaves the layout as it was. So the number is placed absolutely in a box whose
  // height is already scaled, and the words sit close beneath it.
  const figure = { width: 2 * size, height: 1.1 * fontSize.hero * fontScale * scale };
  // A badge doesn't grow with the user's type, so its words don't either.
  const caption = Math.min(fontSize.caption, 0.15 * size);

  // To a screen reader this is one image, named with the final figure, so the numbers passed on
  // the way aren't read out.
  return (
    <View
      accessible
      role="img"
      aria-label={`${n} ${words}`}
      style={[styles.centred, { width: size, height: size, transform: [{ rotate: `${tilt}deg` }] }]}
    >
      <StitchedBadge shape={shape} size={size} color={palette.base} inset={7} />
      <View style={[styles.centred, figure]}>
        <View style={{ position: 'absolute', transform: [{ scale }] }}>
          <CountUp value={n} delay={delay} color={palette.on} />
        </View>
      </View>
      <AppText
        variant="caption"
        color={palette.onMuted}
        allowFontScaling={false}
        numberOfLines={2}
        adjustsFontSizeToFit
        style={[styles.label, { maxWidth: 0.8 * size, fontSize: caption, lineHeight: 1.2 * caption }]}
      >
        {words}
      </AppText>
      <View style={[styles.corner, { transform: [{ rotate: `${-2 * tilt}deg` }] }]}>
        <IconBubble name={icon} palette={palette} size={Math.round(0.3 * size)} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  centred: { alignItems: 'center', justifyContent: 'center' },
  label: { marginTop: -4, textAlign: 'center' },
  corner: { position: 'absolute', top: -4, left: -2 },
});
