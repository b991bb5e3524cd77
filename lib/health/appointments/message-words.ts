// The words of clinics' messages in Spanish, Catalan and English: in small letters and without accents.

import type { Specialty } from '@/health/health-codes';

/** Finds any of them as a whole word. A star stands for the rest of a word. */
export function anyOf(...words: string[]): RegExp {
  return new RegExp(`\\b(?:${words.join('|').replaceAll('*', '\\w*')})\\b`);
}

/** From January on. */
export const MONTH_WORDS = [
  ['enero', 'ene', 'january', 'jan', 'gener'],
  ['febrero', 'feb', 'february', 'febrer'],
  ['marzo', 'mar', 'march', 'marc'],
  ['abril', 'abr', 'april', 'apr'],
  ['mayo', 'may', 'maig'],
  ['junio', 'jun', 'june', 'juny'],
  ['julio', 'jul', 'july', 'juliol'],
  ['agosto', 'ago', 'august', 'aug', 'agost'],
  ['septiembre', 'setiembre', 'sep', 'sept', 'september', 'setembre'],
  ['octubre', 'oct', 'october'],
  ['noviembre', 'nov', 'november', 'novembre'],
  ['diciembre', 'dic', 'december', 'dec', 'desembre'],
];

/** From Sunday on, as `Date` counts. */
export const WEEKDAY_WORDS = [
  ['domingo', 'diumenge', 'sunday'],
  ['lunes', 'dilluns', 'monday'],
  ['martes', 'dimarts', 'tuesday'],
  ['miercoles', 'dimecres', 'wednesday'],
  ['jueves', 'dijous', 'thursday'],
  ['viernes', 'divendres', 'friday'],
  ['sabado', 'dissabte', 'saturday'],
];

const VACCINES = ['vacuna*', 'vaccin*', 'immuni[sz]ation'];
const NURSES = ['enfermer*', 'infermer*', 'matron*', 'llevadora'];
const WELL_BABY = 'well[ -]baby';
const CHECKUPS = ['revision', 'revisio', 'check-?up'];
const SURE_SIGNS = [
  ...VACCINES,
  ...NURSES,
  WELL_BABY,
  ...['cita', 'citado', 'citada', 'pediatr*', 'odontopediatr*', 'centro de salud', 'ambulatorio'],
  ...['appointment', 'paediatrician'],
];

/** What hardly any other text says. */
export const STRICT_KEYWORD = anyOf(...SURE_SIGNS);

export const BROAD_KEYWORD = anyOf(
  ...SURE_SIGNS,
  ...CHECKUPS,
  ...['consulta', 'control', 'visita', 'metge', 'dentista', 'urgencias', 'hospital', 'clinica'],
  ...['nurse', 'clinic', 'doctor', 'gp', 'booked', 'scheduled'],
);

export const VACCINATION_WORD = anyOf(...VACCINES, 'jab', 'shots?');

export const CHECKUP_WORD = anyOf(
  ...CHECKUPS,
  WELL_BABY,
  ...['nen sa', 'nino sano', 'control de salud', 'programa de salud'],
);

/** The first that a message names counts. */
export const SPECIALTY_WORDS: readonly (readonly [Specialty, RegExp])[] = [
  ['dentist', anyOf('dentista', 'odontolog*', 'odontopediatr*', 'dentist', 'dental')],
  ['ophthalmology', anyOf('oftalmolog*', 'ophthalmolog*', 'optometr*', 'ojos', 'eye')],
  ['ent', anyOf('otorrino*', 'orl', 'ent')],
  ['dermatology', anyOf('dermatolog*')],
  ['allergy', anyOf('alerg*', 'allerg*')],
  ['emergency', anyOf('urgencias', 'emergency', 'a&e')],
  ['nurse', anyOf(...NURSES, 'nurse', 'midwife')],
];

/** "C.S." for "centro de salud". */
export const HEALTH_CENTRE = /\bc\.\s?s\./;

/** Catalonia's health centres. Only in capitals: "cap" is a common word in Catalan, and in English. */
export const CAP = /\bCAP\b/;

const PLACES = anyOf(
  ...['centro de salud', 'hospital', 'clinica', 'ambulatorio', 'consultorio', 'centre de salut'],
  ...['(?:health|medical) cent(?:re|er)', 'clinic', 'surgery'],
);

export const PLACE_WORD = new RegExp(`${PLACES.source}|${HEALTH_CENTRE.source}`);
