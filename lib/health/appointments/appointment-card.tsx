/*
 * Shows an appointment read from a message as a card: what it is, when, and where if a place was
 * found. The title comes from the kind of visit and from whether a baby is still expected, the
 * date from its distance to now. Both are worked out from the props on each render, so the card
 * holds no state.
 */
import { StyleSheet, View } from 'react-native';

import { calendarText } from '@/data/time/calendar-text';
import { addDays } from '@/data/time/dates';
import { formatClock } from '@/data/time/format-time';
import { useTranslation } from '@/i18n/i18n';
import type { TextKey } from '@/i18n/keys';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { useTheme } from '@/ui/theme/theme-context';

import type { DetectedAppointment } from './detect-appointment';

interface AppointmentCardProps {
  appointment: DetectedAppointment;
  expecting: boolean;
  /**
   * Handed in by the caller rather than read here, so that the choice of the date's form follows
   * from the props alone.
   */
  now: number;
}

/** What was found in a message. */
export function AppointmentCard({ appointment, expecting, now }: AppointmentCardProps) {
  const { t, language } = useTranslation();
  const { colors, space } = useTheme();
  const palette = colors.activity.health;
  const { type, place, hasTime } = appointment;
  return (
    <Card background={palette.base} style={[styles.card, { gap: space.md }]}>
      <IconBubble name={type === 'vaccine' ? 'syringe' : 'health'} palette={palette} onColor />
      <View style={styles.texts}>
        <AppText variant="label" color={palette.onMuted}>
          {t('appointment.detected')}
        </AppText>
        <AppText variant="title" color={palette.on}>
          {t(titleOf(appointment, expecting))}
        </AppText>
        <AppText variant="bodyBold" color={palette.on}>
          {appointmentDate(appointment, language, now)}
        </AppText>
        {place && <AppText color={palette.onMuted}>{place}</AppText>}
        {!hasTime && (
          <AppText variant="caption" color={palette.onMuted}>
            {t('appointment.noTime')}
          </AppText>
        )}
      </View>
    </Card>
  );
}

/** With its year when that is not understood, so that a mistyped one is seen. */
export function appointmentDate({ at, hasTime }: DetectedAppointment, language: string, now: number): string {
  // The limit is 365 days ahead: seen from 1 March 2026, it falls on 1 March 2027, and dates from
  // there on take the 'date' form.
  const farOff = at >= addDays(new Date(now), 365);
  const day = calendarText(at, farOff ? 'date' : 'weekdayAndDate', language);
  // Without a time in the message the clock is left out, so that no invented hour is shown.
  return hasTime ? `${day} · ${formatClock(at)}` : day;
}

/**
 * The order matters. A vaccine wins over everything, and a checkup counts only after the birth:
 * while expecting, it takes the title of the pregnancy, or of its specialty if one was named. What
 * remains without a specialty is the pediatrician's.
 */
function titleOf({ type, checkup, specialty }: DetectedAppointment, expecting: boolean): TextKey {
  if (type === 'vaccine') return 'appointment.vaccine';
  if (checkup && !expecting) return 'appointment.checkup';
  if (!specialty && expecting) return 'activity.pregnancy';
  return `health.specialties.${specialty ?? 'pediatrician'}`;
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'flex-start' },
  texts: { flex: 1, gap: 2 },
});
