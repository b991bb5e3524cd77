import { useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { calendarText } from '@/data/time/calendar-text';
import { startOfDay, twoDigits } from '@/data/time/dates';
import { useTranslation } from '@/i18n/i18n';
import { useTimeZone } from '@/platform/app/time-zone';

import { AppText } from '../kit/app-text';
import { ChunkyButton } from '../kit/chunky-button';
import { useMinute } from '../kit/use-minute';
import { useTheme } from '../theme/theme-context';
import { BottomSheet } from './bottom-sheet';
import { MonthCalendar } from './month-calendar';
import { atNoon, pickDay, type PickedTime, turnWheels } from './picked-time';
import { TimeWheels, type TimeWheelsHandle } from './time-wheels';

interface PickerProps {
  mode: 'date' | 'datetime';
  /** What is being chosen. */
  title: string;
  /** Where it starts, whether the limits allow it or not. */
  value: Date;
  /** The first day to pick, from its midnight on. */
  minimumDate?: Date;
  /** The first moment to pick, where the day alone isn't enough: no end before its start. */
  minimumTime?: Date;
  /** The last moment to pick. "now" goes on with the clock: a sheet may stand open while a baby is settled. */
  maximumDate?: Date | 'now';
  /** A day alone comes at noon, and today at the last moment there is, when that is earlier. */
  onConfirm: (date: Date) => void;
  onCancel: () => void;
  confirmLabel?: string;
}

/** With less height than this between the phone's bars, the parts move closer together before any of them scrolls. */
const ROOMY_HEIGHT = 800;

/** Picks a day, or a day and a time. Neither button closes it: the caller turns `visible` off. */
export function PickerSheet({ visible, ...picker }: PickerProps & { visible: boolean }) {
  return (
    <BottomSheet visible={visible} onClose={picker.onCancel} label={picker.title}>
      <PickerBody key={useTimeZone()} {...picker} />
    </BottomSheet>
  );
}

function PickerBody({ onConfirm, onCancel, ...opened }: PickerProps) {
  const { t, language } = useTranslation();
  const { space } = useTheme();
  const window = useWindowDimensions();
  const insets = useSafeAreaInsets();
  // As it was opened: a caller that closes it lets go of the limits while they are still seen sliding out.
  const [{ mode, title, value, minimumDate, minimumTime, maximumDate, confirmLabel }] = useState(opened);
  const [picked, setPicked] = useState<PickedTime>({ time: value, put: value, opened: value });
  const wheels = useRef<TimeWheelsHandle>(null);
  const minute = useMinute();

  const selection = picked.time;
  const earliest = minimumTime ?? (minimumDate && startOfDay(minimumDate));
  const roomy = mode === 'date' || window.height - insets.top - insets.bottom >= ROOMY_HEIGHT;
  const gap = roomy ? space.md : space.xs;

  const latest = () => (maximumDate === 'now' ? new Date() : maximumDate);

  /** A wheel that still turns has not told its value yet, and yet what is seen is what is meant. */
  function confirm() {
    const [hours, minutes] = wheels.current?.shownTime() ?? [selection.getHours(), selection.getMinutes()];
    const touched = hours !== selection.getHours() || minutes !== selection.getMinutes();
    onConfirm(touched ? turnWheels(picked, hours, minutes, earliest, latest()).time : selection);
  }

  const clock = `${twoDigits(selection.getHours())}:${twoDigits(selection.getMinutes())}`;
  return (
    <>
      <View style={[styles.choice, { gap }]}>
        <View style={styles.heading}>
          <AppText variant="label" muted>
            {title}
          </AppText>
          <AppText variant="title" aria-live="polite">
            {mode === 'date'
              ? calendarText(selection, 'date', language)
              : `${calendarText(selection, 'shortDate', language)} · ${clock}`}
          </AppText>
        </View>
        <MonthCalendar
          selected={selection}
          minimumDate={earliest}
          maximumDate={maximumDate === 'now' ? new Date(minute) : maximumDate}
          onPick={(day) =>
            setPicked((before) =>
              mode === 'date' ? atNoon(day, latest()) : pickDay(before, day, earliest, latest()),
            )
          }
          wheels={
            mode === 'datetime' && (
              <TimeWheels
                ref={wheels}
                value={selection}
                onChange={(turned) =>
                  setPicked((before) => {
                    const { hours = before.time.getHours(), minutes = before.time.getMinutes() } = turned;
                    return turnWheels(before, hours, minutes, earliest, latest());
                  })
                }
                style={[{ marginTop: gap }, !roomy && { paddingTop: space.xs, paddingBottom: 0 }]}
              />
            )
          }
        />
      </View>
      <View style={[styles.buttons, { gap: space.sm }]}>
        <ChunkyButton
          variant="secondary"
          label={t('common.cancel')}
          onPress={onCancel}
          style={styles.button}
        />
        <ChunkyButton label={confirmLabel ?? t('picker.done')} onPress={confirm} style={styles.button} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  choice: { flexShrink: 1 },
  heading: { gap: 2 },
  buttons: { flexDirection: 'row' },
  button: { flex: 1 },
});
