import type { DoctorData, Entry, HealthData } from '@/data/entry/entry';
import { validateTemperature } from '@/data/entry/validate-entry';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import { timestamp } from '@/data/records/stored-values';
import { roundToTenth } from '@/data/values/statistics';
import { type Specialty, SPECIALTIES, SYMPTOMS, VACCINE_REACTIONS } from '@/health/health-codes';
import type { TextKey } from '@/i18n/keys';

import { allChoices, type Choices, NOTHING_CHOSEN, splitChoices } from './health-choices';
import { chosenDoses, type MedicineChoice, suggestedMedicine } from './health-medicines';

/** What an entry about health is about. */
export const HEALTH_MODES = ['doctor', 'vaccine', 'medicine', 'symptoms'] as const;

/** A new appointment is asked for by the address alone. Before the birth a stored one is nothing else either. */
export type HealthMode = (typeof HEALTH_MODES)[number] | 'appointment';

const DEFAULT_SPECIALTY: Specialty = 'pediatrician';

/** Everything that the form holds, in whichever mode it is. */
export interface HealthFields extends MedicineChoice {
  /** In degrees Celsius; 0 when it wasn't taken. */
  temperature: number;
  symptoms: Choices;
  specialty: string;
  specialtyName: string;
  place: string;
  nextVisit: Date | null;
  vaccines: Choices;
  /** Key of the calendar's visit at which they were given, once one was chosen. */
  visit: string | undefined;
  reactions: Choices;
}

/** What the address of a new entry asks for. */
export interface HealthRequest {
  type?: string;
  /** A medicine's key, or its name. */
  medicine?: string;
  specialty?: string;
}

export function openingMode(
  data: HealthData | undefined,
  { type }: HealthRequest,
  { pregnancy }: Pick<Baby, 'pregnancy'>,
): HealthMode {
  const booked = data ? isExpecting(pregnancy) && marks(data).appointment : type === 'appointment';
  if (booked) return 'appointment';
  if (!data) return HEALTH_MODES.find((mode) => mode === type) ?? 'doctor';
  return data.type === 'vaccine' ? 'vaccine' : (data.only ?? 'doctor');
}

export function openingFields(
  entry: Entry<'health'> | null,
  request: HealthRequest,
  { medical }: Pick<Baby, 'medical'>,
): HealthFields {
  const doctor = entry?.data.type === 'doctor' ? entry.data : null;
  const vaccine = entry?.data.type === 'vaccine' ? entry.data : null;
  const medicines = entry
    ? {
        medicines: { codes: doctor?.medicines ?? [], own: doctor?.customMedicines ?? [] },
        doses: new Map(Object.entries(doctor?.doses ?? {})),
      }
    : suggestedMedicine(request.medicine, medical);
  const requested = SPECIALTIES.find((specialty) => !entry && specialty === request.specialty);
  return {
    ...medicines,
    temperature: doctor?.temperatureC ?? 0,
    symptoms: splitChoices(doctor?.symptoms, SYMPTOMS),
    specialty: doctor?.specialty ?? requested ?? DEFAULT_SPECIALTY,
    specialtyName: doctor?.specialtyName ?? '',
    place: doctor?.place ?? '',
    nextVisit: doctor?.nextVisit ? new Date(doctor.nextVisit) : null,
    vaccines: vaccine ? { codes: vaccine.vaccines, own: vaccine.customVaccines } : NOTHING_CHOSEN,
    visit: vaccine?.visit,
    reactions: splitChoices(vaccine?.reactions, VACCINE_REACTIONS),
  };
}

/** The parts of the form, but for the vaccines. */
type Part = 'visit' | 'temperature' | 'symptoms' | 'medicines' | 'nextVisit';

const PARTS: Record<HealthMode, readonly Part[]> = {
  doctor: ['visit', 'temperature', 'symptoms', 'medicines', 'nextVisit'],
  vaccine: [],
  medicine: ['medicines'],
  symptoms: ['temperature', 'symptoms'],
  appointment: ['visit', 'nextVisit'],
};

/** The parts that the mode is about, and those that hold something: whatever is stored has to be in sight. */
export function partsOf(mode: HealthMode, fields: HealthFields): readonly Part[] {
  const { specialty, place, temperature, symptoms, medicines, nextVisit } = fields;
  const holds: Record<Part, boolean> = {
    visit: specialty !== DEFAULT_SPECIALTY || place.trim() !== '',
    temperature: temperature > 0,
    symptoms: allChoices(symptoms).length > 0,
    medicines: allChoices(medicines).length > 0,
    nextVisit: nextVisit !== null,
  };
  return mode === 'vaccine' ? [] : PARTS.doctor.filter((part) => PARTS[mode].includes(part) || holds[part]);
}

/** What is stored. Other screens tie visits to their own records, whose marks stay. */
export function healthRecord(mode: HealthMode, fields: HealthFields, before?: HealthData): HealthData {
  if (mode === 'vaccine') {
    const { vaccines, visit, reactions } = fields;
    return {
      type: 'vaccine',
      vaccines: [...vaccines.codes],
      customVaccines: [...vaccines.own],
      reactions: filled(allChoices(reactions)),
      visit,
    };
  }
  const { checkup, dental, appointment } = marks(before);
  const { temperature, medicines, symptoms, specialty, specialtyName, place, nextVisit } = fields;
  return {
    type: 'doctor',
    temperatureC: celsius(temperature) || undefined,
    medicines: [...medicines.codes],
    customMedicines: [...medicines.own],
    doses: chosenDoses(fields),
    checkup,
    dental,
    appointment: mode === 'appointment' || appointment,
    specialty: specialty === DEFAULT_SPECIALTY ? undefined : specialty,
    specialtyName: (specialty === 'other' && specialtyName.trim()) || undefined,
    place: place.trim() || undefined,
    nextVisit: nextVisit ? timestamp(nextVisit) : undefined,
    symptoms: filled(allChoices(symptoms)),
    only: mode === 'medicine' || mode === 'symptoms' ? mode : undefined,
  };
}

/** What is still to be filled in before the entry says anything. */
export function missingHealth(
  mode: HealthMode,
  fields: HealthFields,
  note: string,
  before?: HealthData,
): TextKey | null {
  const { medicines, symptoms, vaccines, nextVisit, place, specialty } = fields;
  const chosen = (choices: Choices) => allChoices(choices).length > 0;
  const noticed = chosen(symptoms) || fields.temperature > 0;
  if (mode === 'vaccine') return chosen(vaccines) ? null : 'health.vaccineRequired';
  if (mode === 'medicine') return chosen(medicines) ? null : 'health.medicineRequired';
  if (mode === 'symptoms') return noticed ? null : 'health.symptomsRequired';

  const { checkup, dental } = marks(before);
  const says =
    noticed ||
    chosen(medicines) ||
    note.trim() !== '' ||
    checkup !== undefined ||
    dental !== undefined ||
    nextVisit !== null ||
    place.trim() !== '' ||
    specialty !== DEFAULT_SPECIALTY;
  return says ? null : 'health.doctorRequired';
}

/** To the tenth, as it is stored. */
export function celsius(temperature: number): number {
  return roundToTenth(temperature);
}

export function temperatureError(temperature: number): TextKey | null {
  return temperature > 0 ? validateTemperature(celsius(temperature)) : null;
}

function marks(before?: HealthData): Pick<DoctorData, 'checkup' | 'dental' | 'appointment'> {
  return before?.type === 'doctor' ? before : {};
}

function filled(items: string[]): string[] | undefined {
  return items.length > 0 ? items : undefined;
}
