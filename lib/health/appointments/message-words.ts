import type { Specialty } from '@/health/health-codes';
import type { Language } from '@/i18n/tables-types';

/**
 * What clinics' messages say in a language: in small letters and without accents. A star stands for the rest of a word.
 * How it joins them to dates and times is known to `find-date` and `find-time`.
 */
interface MessageWords {
  /** From January on, in full and shortened. */
  months: readonly (readonly string[])[];
  /** From Sunday on, as `Date` counts. */
  weekdays: readonly string[];
  today: string;
  tomorrow: string;
  dayAfterTomorrow: string;
  /** What stands before a date that isn't the appointment's, such as that on which it was asked for. */
  otherDays: readonly string[];
  /** What hardly any other text says. */
  sureSigns: readonly string[];
  /** What tells of an appointment when somebody says that the text is one. */
  otherSigns: readonly string[];
  vaccination: readonly string[];
  checkup: readonly string[];
  specialties: Record<Exclude<Specialty, 'other'>, readonly string[]>;
  places: readonly string[];
  /** Small words that hardly a message does without. */
  common: readonly string[];
}

/** A message may be in another language than the app. */
const WORDS: Record<Language, MessageWords> = {
  es: {
    months: [
      ['enero', 'ene'],
      ['febrero', 'feb'],
      ['marzo', 'mar'],
      ['abril', 'abr'],
      ['mayo', 'may'],
      ['junio', 'jun'],
      ['julio', 'jul'],
      ['agosto', 'ago'],
      ['septiembre', 'setiembre', 'sep', 'sept'],
      ['octubre', 'oct'],
      ['noviembre', 'nov'],
      ['diciembre', 'dic'],
    ],
    weekdays: ['domingo', 'lunes', 'martes', 'miercoles', 'jueves', 'viernes', 'sabado'],
    today: 'hoy',
    tomorrow: 'manana',
    dayAfterTomorrow: 'pasado manana',
    otherDays: ['solicitad*', 'pedid*', 'enviad*', 'antes', 'anterior', 'hasta', 'nacid*', 'nacimiento'],
    sureSigns: [
      ...['cita', 'citado', 'citada', 'vacuna*', 'enfermer*', 'matron*', 'pediatr*', 'odontopediatr*'],
      ...['centro de salud', 'ambulatorio'],
    ],
    otherSigns: ['revision', 'consulta', 'control', 'visita', 'dentista', 'urgencias', 'hospital', 'clinica'],
    vaccination: ['vacuna*'],
    checkup: ['revision', 'nino sano', 'control de salud', 'programa de salud'],
    specialties: {
      dentist: ['dentista', 'odontolog*', 'odontopediatr*'],
      ophthalmology: ['oftalmolog*', 'optometr*', 'ojos'],
      ent: ['otorrino*', 'orl'],
      dermatology: ['dermatolog*'],
      allergy: ['alerg*'],
      emergency: ['urgencias'],
      nurse: ['enfermer*', 'matron*'],
      pediatrician: ['pediatr*'],
    },
    places: ['centro de salud', 'hospital', 'clinica', 'ambulatorio', 'consultorio'],
    common: ['el', 'la', 'las', 'los', 'su', 'de', 'del', 'para', 'con', 'tiene', 'dia', 'hora'],
  },
  ca: {
    months: [
      ['gener'],
      ['febrer'],
      ['marc'],
      ['abril'],
      ['maig'],
      ['juny'],
      ['juliol'],
      ['agost'],
      ['setembre'],
      ['octubre'],
      ['novembre'],
      ['desembre'],
    ],
    weekdays: ['diumenge', 'dilluns', 'dimarts', 'dimecres', 'dijous', 'divendres', 'dissabte'],
    today: 'avui',
    tomorrow: 'dema',
    dayAfterTomorrow: 'dema passat',
    otherDays: ['sol.?licitad*', 'demanad*', 'enviad*', 'abans', 'anterior', 'fins', 'nascu*', 'naixement'],
    sureSigns: ['vacuna*', 'infermer*', 'llevadora', 'pediatr*', 'odontopediatr*'],
    otherSigns: ['revisio', 'visita', 'control', 'metge', 'dentista', 'hospital', 'clinica'],
    vaccination: ['vacuna*'],
    checkup: ['revisio', 'nen sa'],
    specialties: {
      dentist: ['dentista', 'odontolog*', 'odontopediatr*'],
      ophthalmology: ['oftalmolog*', 'optometr*'],
      ent: ['otorrino*', 'orl'],
      dermatology: ['dermatolog*'],
      allergy: ['allerg*'],
      emergency: [],
      nurse: ['infermer*', 'llevadora'],
      pediatrician: ['pediatr*'],
    },
    places: ['centre de salut', 'hospital', 'clinica'],
    common: ['el', 'la', 'les', 'de', 'del', 'per', 'amb', 'al', 'teniu', 'dia', 'hora'],
  },
  en: {
    months: [
      ['january', 'jan'],
      ['february', 'feb'],
      ['march', 'mar'],
      ['april', 'apr'],
      ['may'],
      ['june', 'jun'],
      ['july', 'jul'],
      ['august', 'aug'],
      ['september', 'sep', 'sept'],
      ['october', 'oct'],
      ['november', 'nov'],
      ['december', 'dec'],
    ],
    weekdays: ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'],
    today: 'today',
    tomorrow: 'tomorrow',
    dayAfterTomorrow: 'day after tomorrow',
    otherDays: ['requested', 'booked', 'made', 'sent', 'was', 'before', 'by', 'until', 'born', 'birth'],
    sureSigns: ['appointment', 'vaccin*', 'immuni[sz]ation', 'well[ -]baby', 'pediatr*', 'paediatrician'],
    otherSigns: ['check-?up', 'nurse', 'clinic', 'doctor', 'gp', 'hospital', 'booked', 'scheduled'],
    vaccination: ['vaccin*', 'immuni[sz]ation', 'jab', 'shots?'],
    checkup: ['check-?up', 'well[ -]baby'],
    specialties: {
      dentist: ['dentist', 'dental'],
      ophthalmology: ['ophthalmolog*', 'optometr*', 'eye'],
      ent: ['ent'],
      dermatology: ['dermatolog*'],
      allergy: ['allerg*'],
      emergency: ['emergency', 'a&e'],
      nurse: ['nurse', 'midwife'],
      pediatrician: ['pa?ediatr*'],
    },
    places: ['(?:health|medical) cent(?:re|er)', 'hospital', 'clinic', 'surgery'],
    common: ['the', 'your', 'you', 'have', 'has', 'is', 'for', 'with', 'on', 'at', 'an', 'of'],
  },
};

const ALL_WORDS = Object.values(WORDS);

const LANGUAGE_WORDS: Record<Language, RegExp> = {
  es: languageWords('es'),
  ca: languageWords('ca'),
  en: languageWords('en'),
};

export const MONTH_WORDS = WORDS.es.months.map((_, month) =>
  ALL_WORDS.flatMap(({ months }) => months[month] ?? []),
);

export const WEEKDAY_WORDS = WORDS.es.weekdays.map((_, day) =>
  ALL_WORDS.flatMap(({ weekdays }) => weekdays[day] ?? []),
);

export const TODAY = anyWord(({ today }) => [today]);
export const TOMORROW = anyWord(({ tomorrow }) => [tomorrow]);
export const DAY_AFTER_TOMORROW = anyWord(({ dayAfterTomorrow }) => [dayAfterTomorrow]);
export const WEEKDAY = anyWord(({ weekdays }) => weekdays);
export const OTHER_DAY = anyWord(({ otherDays }) => otherDays);

export const STRICT_KEYWORD = anyWord(({ sureSigns }) => sureSigns);
export const BROAD_KEYWORD = anyWord(({ sureSigns, otherSigns }) => [...sureSigns, ...otherSigns]);
export const VACCINATION_WORD = anyWord(({ vaccination }) => vaccination);
export const CHECKUP_WORD = anyWord(({ checkup }) => checkup);

/** The first that a message names counts. */
export const SPECIALTY_WORDS = (
  ['dentist', 'ophthalmology', 'ent', 'dermatology', 'allergy', 'emergency', 'nurse', 'pediatrician'] as const
).map((specialty) => [specialty, anyWord(({ specialties }) => specialties[specialty])] as const);

/** "C.S." for "centro de salud". */
export const HEALTH_CENTRE = /\bc\.\s?s\./;

/** Catalonia's health centres. Only in capitals: "cap" is a common word in Catalan, and in English. */
export const CAP = /\bCAP\b/;

export const PLACE_WORD = new RegExp(`${anyWord(({ places }) => places).source}|${HEALTH_CENTRE.source}`);

/** Whether a folded text has no more words of another language; a name and a date alone may be in any. */
export function isEnglish(text: string): boolean {
  const count = (language: Language) => text.match(LANGUAGE_WORDS[language])?.length ?? 0;
  return count('en') >= Math.max(count('es'), count('ca'));
}

/** Finds any of them as a whole word, in every language. */
function anyWord(wordsOf: (words: MessageWords) => readonly string[]): RegExp {
  return wholeWord(ALL_WORDS.flatMap(wordsOf));
}

function wholeWord(words: readonly string[], flags?: string): RegExp {
  return new RegExp(`\\b(?:${words.join('|').replaceAll('*', '\\w*')})\\b`, flags);
}

function languageWords(language: Language): RegExp {
  const { sureSigns, otherSigns, weekdays, common } = WORDS[language];
  return wholeWord([...sureSigns, ...otherSigns, ...weekdays, ...common], 'g');
}
