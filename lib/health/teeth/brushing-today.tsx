/*
 * Shows today's date and a checkbox for each half of the day, ticked when a brushing was logged in
 * it. The card is given the entries already sorted into slots and passes each to its button, which
 * hands it on to the logging hook. Nothing is kept here, so a tick appears once the caller passes
 * the new entry.
 */
import { StyleSheet, View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import type { Entry } from '@/data/entry/entry';
import { calendarText } from '@/data/time/calendar-text';
import { formatClock } from '@/data/time/format-time';
import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { useHalf } from '@/ui/kit/use-half';
import { useTheme } from '@/ui/theme/theme-context';

import { BRUSH_SLOTS, brushSlot, type BrushSlot } from './brushing';
import { useLogBrushing } from './use-log-brushing';

interface BrushingTodayProps {
  babyId: string;
  now: Date;
  /**
   * A slot without a brushing is simply missing, and its button gets undefined.
   */
  brushings: Partial<Record<BrushSlot, Entry>>;
}

export function BrushingToday({ babyId, now, brushings }: BrushingTodayProps) {
  // Only the night can be ahead. `brushSlot` turns at 15:00, so at 14:59 the night is still closed
  // and from 15:00 both can be ticked. The morning stays open all day, to be ticked off late.
  const { t, language } = useTranslation();
  const { colors, space } = useTheme();
  return (
    <Card style={{ gap: space.md, padding: space.md }}>
      <View style={[styles.row, styles.head, { gap: space.md }]}>
        <IconBubble name="tooth" palette={colors.activity.routine} size="lg" />
        <View style={styles.fill}>
          <AppText role="heading" variant="title">
            {t('dental.today')}
          </AppText>
          <AppText variant="caption" muted>
            {calendarText(now, 'weekdayAndDate', language)}
          </AppText>
        </View>
      </View>
      <View style={[styles.slots, { gap: space.sm }]}>
        {BRUSH_SLOTS.map((slot) => (
          <SlotButton
            key={slot}
            babyId={babyId}
            slot={slot}
            brushing={brushings[slot]}
            ahead={slot === 'night' && brushSlot(now) === 'morning'}
          />
        ))}
      </View>
    </Card>
  );
}

interface SlotButtonProps {
  babyId: string;
  slot: BrushSlot;
  brushing: Entry | undefined;
  /** Its time hasn't come yet. */
  ahead: boolean;
}

function SlotButton({ babyId, slot, brushing, ahead }: SlotButtonProps) {
  const { t } = useTranslation();
  const { borderWidth, colors, minTouch, radius, space } = useTheme();
  const { readOnly } = useData();
  const half = useHalf();
  // The hook also gets the entry that is there, so a press on a ticked slot can be told from one
  // on an empty slot.
  const press = useLogBrushing(babyId, slot, brushing);

  const label = t(`dental.${slot}`);
  const palette = colors.activity.routine;
  // A slot that already has an entry is never too early, so it can still be pressed.
  const tooEarly = ahead && !brushing;
  // A minimum height rather than a fixed one, so that longer or larger text can make the button
  // grow.
  const look = {
    minHeight: minTouch + space.md,
    padding: space.sm,
    borderRadius: radius.md,
    borderWidth,
    borderColor: brushing ? palette.base : colors.border,
    backgroundColor: brushing ? palette.base : colors.surfaceMuted,
  };
  // Both a slot that is too early and a read-only diary disable the button, but only the first
  // fades it, so that ticks stay easy to read. The accessible label leaves out the time, while the
  // visible text adds it.
  return (
    <Pressable
      role="checkbox"
      aria-checked={brushing !== undefined}
      aria-label={label}
      disabled={tooEarly || readOnly}
      onPress={press}
      style={({ pressed }) => [styles.slot, half, look, (pressed || tooEarly) && styles.faint]}
    >
      <AppText variant="bodyBold" color={brushing && palette.on} style={styles.slotText}>
        {brushing ? t('dental.doneAt', { slot: label, time: formatClock(brushing.startedAt) }) : label}
      </AppText>
    </Pressable>
  );
}

/**
 * `flexWrap` lets the second slot drop below the first where the two don't fit side by side.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  head: { alignItems: 'center' },
  fill: { flex: 1 },
  slots: { flexDirection: 'row', flexWrap: 'wrap' },
  slot: { justifyContent: 'center' },
  slotText: { textAlign: 'center' },
  faint: { opacity: 0.5 },
});
