import type { DoctorData } from '@/data/entry/entry';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import type { EntryInput } from '@/data/records/entries';
import { timestamp } from '@/data/records/stored-values';
import type { Translate } from '@/i18n/i18n';

import type { DetectedAppointment } from './detect-appointment';

const NOTE_LENGTH = 500;

type VisitSpecialty = Pick<DoctorData, 'specialty' | 'specialtyName'>;

/** Of an appointment for which none is named: the pediatrician's, and before the birth the mother's own. */
export function usualSpecialty({ pregnancy }: Pick<Baby, 'pregnancy'>, t: Translate): VisitSpecialty {
  return isExpecting(pregnancy) ? { specialty: 'other', specialtyName: t('activity.pregnancy') } : {};
}

/** It starts when it is booked, and has the day itself as its next visit. The message stays as its note. */
export function appointmentEntry(
  babyId: string,
  { at, specialty, place }: DetectedAppointment,
  message: string,
  bookedAt: Date,
  usual: VisitSpecialty = {},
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
      ...(specialty ? { specialty: specialty === 'pediatrician' ? undefined : specialty } : usual),
      place,
      nextVisit: timestamp(at),
      appointment: true,
    },
    note: [...message.trim()].slice(0, NOTE_LENGTH).join(''),
  };
}
