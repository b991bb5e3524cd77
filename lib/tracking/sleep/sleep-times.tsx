/*
 * Shows the start, the end and the length of a sleep in one of three states. Without an end there
 * is a button that sets it to the current time. With a live end the length ticks and there is
 * nothing to clear. With a chosen end the length stands still and the end can be cleared, which
 * reports null to the parent. The parent owns both times and decides what null means.
 */
import { StyleSheet, View } from 'react-native';

import type { Baby } from '@/data/records/baby';
import { secondsByClock } from '@/data/time/dates';
import { formatDuration, formatStopwatch } from '@/data/time/format-time';
import { EntryTimeField } from '@/editor/entry-time-field';
import { FormButton } from '@/editor/form-button';
import { useTranslation } from '@/i18n/i18n';
import type { TextKey } from '@/i18n/keys';
import { FieldError } from '@/ui/form/field-error';
import { FieldGroup } from '@/ui/form/field-group';
import { TimeField } from '@/ui/form/time-field';
import { AppText } from '@/ui/kit/app-text';
import { TickingText } from '@/ui/kit/ticking-text';
import { useTheme } from '@/ui/theme/theme-context';

interface SleepTimesProps {
  start: Date;
  /** None while the baby sleeps. */
  end: Date | null;
  /** The end goes with the clock, until one is chosen. */
  live: boolean;
  /** Whether the length says anything. */
  withDuration: boolean;
  baby: Baby;
  /**
   * A key, while endError is finished text: an overlap message has clock times filled in.
   */
  startError: TextKey | null;
  endError: string | null;
  onStart: (time: Date) => void;
  /** With none, the baby still sleeps or the end goes with the clock again. */
  onEnd: (time: Date | null) => void;
}

/**
 * A live end is a real date for the field but is passed to the duration as null, which is what
 * makes it tick.
 */
export function SleepTimes({
  start,
  end,
  live,
  withDuration,
  baby,
  startError,
  endError,
  onStart,
  onEnd,
}: SleepTimesProps) {
  const { t } = useTranslation();
  return (
    <FieldGroup>
      <EntryTimeField
        label={t('common.start')}
        baby={baby}
        value={start}
        onChange={onStart}
        error={startError}
      />
      {end ? (
        <TimeField
          label={t('common.end')}
          value={end}
          onChange={onEnd}
          minimumTime={start}
          error={endError}
          onClear={live ? undefined : () => onEnd(null)}
          clearLabel={t('sleep.clearEnd')}
        />
      ) : (
        <StillSleeping error={endError} onStop={() => onEnd(new Date())} />
      )}
      {end && withDuration && <Duration start={start} end={live ? null : end} />}
    </FieldGroup>
  );
}

/**
 * Takes the place of the end field, so it must show the end's error itself; an overlap can exist
 * while the sleep still runs.
 */
function StillSleeping({ error, onStop }: { error: string | null; onStop: () => void }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  return (
    <View style={{ gap: space.sm }}>
      <AppText variant="bodyBold">{`${t('common.end')} · ${t('common.inProgress')}`}</AppText>
      <FieldError message={error} inline />
      <FormButton kind="sleep" label={t('sleep.stop')} onPress={onStop} />
    </View>
  );
}

/** Ticks while there is no end. */
function Duration({ start, end }: { start: Date; end: Date | null }) {
  // With an end, the same text comes back at each tick. Without one, the milliseconds since the
  // start are turned into seconds: 90,000 become 90.
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  return (
    <View style={[styles.duration, { gap: space.md }]}>
      <AppText variant="bodyBold">{t('sleep.duration')}</AppText>
      <TickingText
        variant="title"
        color={colors.activity.sleep.on}
        textAt={(now) =>
          end ? formatDuration(secondsByClock(start, end)) : formatStopwatch((now - start.getTime()) / 1000)
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  duration: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between' },
});
