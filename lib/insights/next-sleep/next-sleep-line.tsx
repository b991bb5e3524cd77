/*
 * Draws a tappable line that tells when the next sleep is likely, or that it may come now. On each
 * render the sleeps, the current time and the theme's night hours go to `predictNextSleep`, and
 * its window is compared with `now` to choose the wording. The same text is shown and read out as
 * the label, and a press opens the screen `/next-sleep`.
 */
import { StyleSheet, useWindowDimensions } from 'react-native';

import type { Entry } from '@/data/entry/entry';
import { formatClock } from '@/data/time/format-time';
import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { openScreen } from '@/ui/kit/open-screen';
import { useTheme, useThemeContext } from '@/ui/theme/theme-context';

import { predictNextSleep } from './predict-next-sleep';

const RANGE_TEXTS = { nap: 'nextSleep.rangeNap', night: 'nextSleep.rangeNight' } as const;

interface NextSleepLineProps {
  /**
   * Any order will do: the prediction sorts a filtered copy.
   */
  recentSleeps: readonly Entry<'sleep'>[];
  now: number;
  color: string;
}

/** When the baby may get sleepy, until that time has passed. */
export function NextSleepLine({ recentSleeps, now, color }: NextSleepLineProps) {
  const { t } = useTranslation();
  const { bubbleSize, space } = useTheme();
  const { fontScale } = useWindowDimensions();
  const { nightHours } = useThemeContext();
  const prediction = predictNextSleep(recentSleeps, now, nightHours);
  // At exactly `to` the line still shows; one millisecond later it is gone until the sleeps give a
  // new window.
  if (!prediction || now > prediction.to.getTime()) return null;

  const { kind, from, to } = prediction;
  const text =
    now >= from.getTime()
      ? t('nextSleep.now')
      : t(RANGE_TEXTS[kind], { from: formatClock(from), to: formatClock(to) });
  // Under the texts of the card it stands in.
  const line = {
    gap: space.sm,
    paddingLeft: bubbleSize.lg + space.md,
    paddingRight: space.sm,
    paddingBottom: space.md,
  };
  // Two lines of text are allowed at the normal font size, and more as the user enlarges it: a
  // scale of 1.3 gives 2.6, rounded up to three.
  return (
    <Pressable
      role="button"
      aria-label={text}
      hitSlop={{ top: space.sm }}
      onPress={() => openScreen('/next-sleep')}
      style={({ pressed }) => [styles.line, line, pressed && styles.pressed]}
    >
      <AppText variant="label" color={color} numberOfLines={Math.ceil(2 * fontScale)} style={styles.text}>
        {text}
      </AppText>
      <Icon name="chevronRight" size="sm" color={color} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  pressed: { opacity: 0.6 },
  text: { flex: 1 },
});
