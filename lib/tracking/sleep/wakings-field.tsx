/*
 * Lets the parent add, move and remove the wakings of one sleep. The list belongs to the caller:
 * each change builds a new array and hands it to onChange, sorted again when a time was added or
 * moved. State here covers just the picker, which all rows share: a press on a row notes its index
 * and opens the sheet, and confirming replaces that entry.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { MINUTE } from '@/data/time/dates';
import { useTranslation } from '@/i18n/i18n';
import { useTimeZone } from '@/platform/app/time-zone';
import { useFieldLocked } from '@/ui/form/field-lock';
import { PickerSheet } from '@/ui/form/picker-sheet';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { RowText } from '@/ui/kit/row-text';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';

import { WakingRow } from './waking-row';
import { inOrder, isOutside, likelyWaking } from './wakings';

interface WakingsFieldProps {
  /** In ascending order. */
  value: readonly Date[];
  onChange: (wakings: Date[]) => void;
  start: Date;
  /** None until one is chosen. */
  end: Date | null;
  /** The baby sleeps: whoever adds a waking means this very one. */
  running: boolean;
  /**
   * While false, a waking outside the sleep gets no message.
   */
  showErrors: boolean;
}

/** When the baby woke up during a sleep. */
export function WakingsField({ value, onChange, start, end, running, showErrors }: WakingsFieldProps) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const locked = useFieldLocked();
  const minute = useMinute();
  // Part of each row's key, so a change of zone mounts the rows anew and their times are formatted
  // again.
  const zone = useTimeZone();
  // An index into value, good only until the list changes. The sheet is rendered even for an empty
  // list, hence its fallback to start.
  const [picked, setPicked] = useState(0);
  const [picking, setPicking] = useState(false);

  const palette = colors.activity.sleep;
  // Without an end, the extra minute leaves room for a waking added just now: if minute stands at
  // 22:10:00, one at 22:10:40 still lies before 22:11:00.
  const latest = end ?? new Date(minute + MINUTE);
  // For a finished sleep from 22:00 to 6:00 without wakings, the guess is 2:00. It measures
  // between neighbours, so value has to be in order.
  const next = () => (running ? new Date() : likelyWaking(value, start, end ?? new Date()));
  // Goes by index and not by time, so of two equal wakings just one is dropped.
  const without = (index: number) => value.filter((_, other) => other !== index);

  return (
    <View style={{ gap: space.sm }}>
      <View style={[styles.header, { gap: space.md }]}>
        <RowText
          title={t('sleep.wakings')}
          hint={value.length > 0 ? t('sleep.wakingsCount', { count: value.length }) : t('sleep.wakingsNone')}
          style={styles.texts}
        />
        {!locked && (
          <ChunkyButton
            label={t('sleep.wakingAddShort')}
            accessibilityLabel={t('sleep.wakingAdd')}
            background={palette.soft}
            foreground={palette.on}
            depthColor={palette.depth}
            onPress={() => onChange(inOrder([...value, next()]))}
          />
        )}
      </View>
      {value.map((waking, index) => (
        <WakingRow
          key={`${zone} ${index}`}
          number={index + 1}
          time={waking}
          error={showErrors && isOutside(waking, start, latest) ? t('sleep.wakingOutside') : null}
          onPress={() => {
            setPicked(index);
            setPicking(true);
          }}
          onRemove={() => onChange(without(index))}
        />
      ))}
      <PickerSheet
        visible={picking}
        mode="datetime"
        title={t('sleep.wakingN', { n: picked + 1 })}
        value={value[picked] ?? start}
        minimumTime={start}
        maximumDate={end ?? 'now'}
        onCancel={() => setPicking(false)}
        onConfirm={(time) => {
          setPicking(false);
          onChange(inOrder([...without(picked), time]));
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  // As wide as its words: the button stands below where it would break them.
  texts: { flexBasis: 'auto' },
});
