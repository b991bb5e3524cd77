import type { EntryInput } from '@/data/records/entries';
import { timestamp } from '@/data/records/stored-values';

import type { DetectedAppointment } from './detect-appointment';

const NOTE_LENGTH = 500;

/** It starts when it is booked, and has the day itself as its next visit. The message stays as its note. */
export function appointmentEntry(
  babyId: string,
  { at, specialty, place }: DetectedAppointment,
  message: string,
  bookedAt: Date,
): EntryInput {
  return {
    babyId,
    kind: 'health',
    startedAt: bookedAt,
    endedAt: bookedAt,
    data: {
      type: 'doctor',
      medicines: [],
      customMedicines: [],
      specialty: specialty === 'pediatrician' ? undefined : specialty,
      place,
      nextVisit: timestamp(at),
      appointment: true,
    },
    note: [...message.trim()].slice(0, NOTE_LENGTH).join(''),
  };
}
