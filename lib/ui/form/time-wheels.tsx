/*
 * Shows the time of a `Date` as two wheels, hours and minutes, that can also be typed into. Turns
 * are reported through `onChange`, one part at a time, and the caller puts them together into a
 * new `value`. A parent that can't wait for a wheel to settle asks `shownTime` through the ref
 * instead.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useTranslation } from '@/i18n/i18n';

import { AppText } from '../kit/app-text';
import { useTheme } from '../theme/theme-context';
import type { WheelHandle } from './rolling-wheel';
import { WheelColumn } from './wheel-column';

export interface TimeWheelsHandle {
  /** Hours and minutes as they are seen, also while a wheel still turns or a number is being typed. */
  shownTime(): [hours: number, minutes: number];
}

interface TimeWheelsProps {
  ref: Ref<TimeWheelsHandle>;
  value: Date;
  /** Each wheel tells only of itself: both may come to rest at once. */
  onChange: (turned: { hours?: number; minutes?: number }) => void;
  style?: StyleProp<ViewStyle>;
}

export function TimeWheels({ ref, value, onChange, style }: TimeWheelsProps) {
  const { t } = useTranslation();
  const { colors, radius, space } = useTheme();
  // One state for both columns, so at most one is being typed in. When the hours are filled it
  // moves to 'minutes'; if the hours column then reports its end, `typeIn` sees that the current
  // column isn't its own and leaves the minutes open.
  const [typing, setTyping] = useState<'hours' | 'minutes' | null>(null);
  const hoursWheel = useRef<WheelHandle>(null);
  const minutesWheel = useRef<WheelHandle>(null);
  // Read in local time, so the wheels show the hour of the zone the device code runs in.
  const hours = value.getHours();
  const minutes = value.getMinutes();

  // Falls back to `value` while a wheel has no handle. `??` matters here, since 0 is a real hour
  // and minute that `||` would throw away. Without a dependency list the handle is renewed on
  // every render, so the fallback is never an old time.
  useImperativeHandle(ref, () => ({
    shownTime: () => [
      hoursWheel.current?.shownValue() ?? hours,
      minutesWheel.current?.shownValue() ?? minutes,
    ],
  }));

  /** A column that stops must not take the turn of the other, which has started meanwhile. */
  const typeIn = (column: 'hours' | 'minutes') => (editing: boolean) =>
    setTyping((current) => (editing ? column : current === column ? null : current));

  const panel = {
    gap: space.xs,
    padding: space.md,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
  };
  return (
    <View style={[panel, style]}>
      <AppText variant="caption" muted style={styles.title}>
        {t('picker.timeTitle')}
      </AppText>
      <View style={[styles.wheels, { gap: space.sm }]}>
        <WheelColumn
          ref={hoursWheel}
          count={24}
          value={hours}
          onChange={(next) => onChange({ hours: next })}
          accessibilityLabel={t('picker.hours')}
          editing={typing === 'hours'}
          onEditingChange={typeIn('hours')}
          onFilled={() => setTyping('minutes')}
        />
        <AppText variant="title">:</AppText>
        <WheelColumn
          ref={minutesWheel}
          count={60}
          value={minutes}
          onChange={(next) => onChange({ minutes: next })}
          accessibilityLabel={t('picker.minutes')}
          editing={typing === 'minutes'}
          onEditingChange={typeIn('minutes')}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  title: { textAlign: 'center' },
  wheels: { flexDirection: 'row', alignItems: 'center' },
});
