/*
 * Offers to add, move or remove the next visit of a health entry. The parent holds the date, and
 * null stands for no visit, which swaps the time field for the button that adds one.
 */
import { router } from 'expo-router';
import { useState } from 'react';

import { addDays, DAY } from '@/data/time/dates';
import { FormButton } from '@/editor/form-button';
import { useTranslation } from '@/i18n/i18n';
import { FieldGroup } from '@/ui/form/field-group';
import { TimeField } from '@/ui/form/time-field';

/**
 * In milliseconds, two years of 365 days, counted from when the field was opened.
 */
const FARTHEST = 730 * DAY;
const USUAL_DAYS = 7;
const USUAL_HOUR = 10;

interface HealthNextVisitProps {
  value: Date | null;
  onChange: (visit: Date | null) => void;
  /** The entry is nothing but this visit, so it can't be taken away. */
  appointment: boolean;
  /** Whether a message can be turned into the visit instead. */
  fromMessage: boolean;
}

export function HealthNextVisit({ value, onChange, appointment, fromMessage }: HealthNextVisitProps) {
  const { t } = useTranslation();
  // Held in state so that the limits of the time field stay put: a fresh date on each render would
  // move the minimum while a time is being picked.
  const [openedAt] = useState(() => new Date());
  return (
    <FieldGroup>
      {value && (
        <TimeField
          label={t(appointment ? 'health.appointmentAt' : 'health.nextVisit')}
          value={value}
          onChange={onChange}
          // One that has been can be corrected.
          minimumTime={value < openedAt ? undefined : openedAt}
          maximumDate={new Date(openedAt.getTime() + FARTHEST)}
          stacked
        />
      )}
      {value && !appointment && (
        <FormButton label={t('health.nextVisitRemove')} onPress={() => onChange(null)} />
      )}
      {!value && <FormButton label={t('health.nextVisitAdd')} onPress={() => onChange(usualVisit())} />}
      {!value && fromMessage && (
        <FormButton label={t('appointment.fromMessage')} onPress={() => router.replace('/appointment')} />
      )}
    </FieldGroup>
  );
}

/**
 * A week from today at 10:00 local time, whatever the hour is now: on the 3rd at 16:45 it gives
 * the 10th at 10:00.
 */
export function usualVisit(): Date {
  const visit = addDays(new Date(), USUAL_DAYS);
  visit.setHours(USUAL_HOUR, 0, 0, 0);
  return visit;
}
