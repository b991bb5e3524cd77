/*
 * Heads the history with the chosen day: how long ago it was, its date as a title, and buttons to
 * share it or pick another. It holds no state of its own: the caption and the title are worked out
 * from `selected` and `today` at each render, and both the title and the last button call
 * `onPickDate`.
 */
import { StyleSheet, View } from 'react-native';

import { asHeading, calendarText } from '@/data/time/calendar-text';
import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { IconButton } from '@/ui/kit/icon-button';
import { openScreen } from '@/ui/kit/open-screen';
import { useTheme } from '@/ui/theme/theme-context';

import { agoOf } from './history-days';

interface DayHeaderProps {
  selected: number;
  today: number;
  /** The day has something to put on a card. */
  shareable: boolean;
  onPickDate: () => void;
}

export function DayHeader({ selected, today, shareable, onPickDate }: DayHeaderProps) {
  const { t, language } = useTranslation();
  const { bubbleSize, colors, space } = useTheme();
  const date = new Date(selected);
  // What counts is the calendar year, not the distance: seen from 2 January 2024, 31 December 2023
  // takes the full form although it is two days back.
  const thisYear = date.getFullYear() === new Date(today).getFullYear();
  const title = asHeading(calendarText(date, thisYear ? 'weekdayAndDate' : 'fullDate', language), language);
  // `count` comes only with weeks, months and years: 28 December 2023 seen from 25 January 2024
  // gives the key for weeks with 4, yesterday gives none.
  const { key, count } = agoOf(selected, today);
  // Shared by both buttons so that they stay alike; `as const` keeps 'md' a literal rather than
  // any string.
  const button = {
    size: bubbleSize.md,
    iconSize: 'md',
    color: colors.text,
    background: colors.surfaceMuted,
    hitSlop: space.xs,
  } as const;

  return (
    <View>
      <AppText variant="caption" muted>
        {t(key, { count })}
      </AppText>
      <View style={[styles.row, { gap: space.sm }]}>
        <Pressable
          role="button"
          aria-label={title}
          accessibilityHint={t('history.pickDate')}
          onPress={onPickDate}
          style={({ pressed }) => [styles.title, pressed && styles.pressed]}
        >
          <AppText variant="title">{title}</AppText>
        </Pressable>
        {shareable && (
          <IconButton
            {...button}
            icon="share"
            label={t('history.shareDay')}
            onPress={() => openScreen({ pathname: '/day-card', params: { day: String(selected) } })}
          />
        )}
        <IconButton {...button} icon="history" label={t('history.pickDate')} onPress={onPickDate} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  // As high as two lines, so that the strip stays under the thumb from one day to the next.
  title: { flex: 1, minHeight: 56, justifyContent: 'center' },
  pressed: { opacity: 0.6 },
});
