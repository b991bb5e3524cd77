import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { calendarText } from '@/data/time/calendar-text';
import { DAY, isSameDay, MINUTE } from '@/data/time/dates';
import { formatClock, formatDayLabel } from '@/data/time/format-time';
import { useTranslation } from '@/i18n/i18n';
import { useTimeZone } from '@/platform/app/time-zone';

import { AppText } from '../kit/app-text';
import { IconButton } from '../kit/icon-button';
import { useNow } from '../kit/use-now';
import { useTheme } from '../theme/theme-context';
import { ErrorText } from './error-text';
import { useFieldDim, useFieldLocked } from './field-lock';
import { PickerSheet } from './picker-sheet';
import { QuickTimes } from './quick-times';
import { PILL_HEIGHT, ValueRow } from './value-row';

const CLEAR_REACH = 4;
/** From here on a day is written with its year, so that a wrong one is seen. */
const FAR_OFF = 365 * DAY;

interface TimeFieldProps {
  label: string;
  value: Date;
  onChange: (time: Date) => void;
  /** Chips for now and a little earlier. They keep to no limits. */
  quickChips?: boolean;
  /** The first day to pick, from its midnight on: what happened before the hour of birth counts too. */
  minimumDate?: Date;
  /** The first moment to pick, where the day alone isn't enough: no end before its start. */
  minimumTime?: Date;
  /** Now, when there is none. */
  maximumDate?: Date;
  error?: string | null;
  /** The value stands under the label. */
  stacked?: boolean;
  onClear?: () => void;
  clearLabel?: string;
}

export function TimeField(props: TimeFieldProps) {
  return <LocalTimeField key={useTimeZone()} {...props} />;
}

function LocalTimeField({
  label,
  value,
  onChange,
  quickChips = false,
  minimumDate,
  minimumTime,
  maximumDate,
  error,
  stacked,
  onClear,
  clearLabel,
}: TimeFieldProps) {
  const { t, language } = useTranslation();
  const { colors, minTouch, space } = useTheme();
  const locked = useFieldLocked();
  const dim = useFieldDim();
  const now = new Date(useNow(MINUTE));
  const [createdAt] = useState(() => new Date());
  const [open, setOpen] = useState(false);

  const farOff = Math.abs(value.getTime() - now.getTime()) >= FAR_OFF;
  const day = farOff ? calendarText(value, 'dayMonthYear', language) : formatDayLabel(value, now);
  return (
    <View style={{ gap: space.sm }}>
      <View style={[styles.row, { gap: space.xs }]}>
        <View style={styles.main}>
          <ValueRow
            label={label}
            text={`${day} · ${formatClock(value)}`}
            stacked={stacked}
            onPress={() => setOpen(true)}
          />
        </View>
        {onClear && (
          <IconButton
            icon="close"
            label={clearLabel}
            size={PILL_HEIGHT}
            background={colors.surfaceMuted}
            hitSlop={CLEAR_REACH}
            disabled={locked}
            onPress={onClear}
            style={[{ marginVertical: (minTouch - PILL_HEIGHT) / 2 }, dim]}
          />
        )}
      </View>
      {quickChips && <QuickTimes onChoose={onChange} />}
      {error ? (
        <ErrorText>{error}</ErrorText>
      ) : (
        isLateYesterday(value, createdAt) && (
          <AppText variant="caption" muted>
            {t('entry.otherDay', { day: day.toLowerCase() })}
          </AppText>
        )
      )}
      <PickerSheet
        visible={open}
        mode="datetime"
        title={label}
        value={value}
        minimumDate={minimumDate}
        minimumTime={minimumTime}
        maximumDate={maximumDate ?? 'now'}
        onCancel={() => setOpen(false)}
        onConfirm={(time) => {
          setOpen(false);
          onChange(time);
        }}
      />
    </View>
  );
}

/** On the day before, though less than a day ago: easily taken for today by who is up at night. */
function isLateYesterday(time: Date, now: Date): boolean {
  const ago = now.getTime() - time.getTime();
  return ago > 0 && ago < DAY && !isSameDay(time, now);
}

const styles = StyleSheet.create({
  // Beside the pill, also where that stands under its label.
  row: { flexDirection: 'row', alignItems: 'flex-end' },
  main: { flex: 1 },
});
