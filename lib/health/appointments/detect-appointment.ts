import { addDays, startOfDay } from '@/data/time/dates';
import { foldText } from '@/data/values/fold-text';
import type { Specialty } from '@/health/health-codes';

import { findDate, withoutDates } from './find-date';
import { findTime } from './find-time';
import {
  BROAD_KEYWORD,
  CAP,
  CHECKUP_WORD,
  HEALTH_CENTRE,
  isEnglish,
  MONTH_WORDS,
  PLACE_WORD,
  SPECIALTY_WORDS,
  STRICT_KEYWORD,
  VACCINATION_WORD,
} from './message-words';

const WITHOUT_A_TIME = { hour: 9, minute: 0 };
const STRICT_DAYS_AHEAD = 366;
/** A colon with no other word before it, behind the one that begins the place, leads to its name. */
const END_OF_PLACE = /[,;\n(]|\.\s|(?<=[\p{L}\d].*):\s|\s(?:-|el|a las|a les|on|at)\s/u;
const PLACE_LENGTH = { least: 3, most: 60 };

export interface DetectedAppointment {
  at: Date;
  hasTime: boolean;
  type: 'vaccine' | 'doctor';
  /** None when the message names none. */
  specialty?: Specialty;
  /** It is a well-baby check-up. */
  checkup: boolean;
  place?: string;
  /** Those of the given names that the message has. */
  babyNames: string[];
}

interface DetectionOptions {
  now: number;
  babyNames?: readonly string[];
  /** In an English message 12/05 is in December. */
  monthFirst?: boolean;
  /** For a text that nobody said to be an appointment: it needs a sure keyword, a time, and a day within a year. */
  strict?: boolean;
}

/** Reads a clinic's message in Spanish, Catalan or English. None when it tells of no appointment from today on. */
export function detectAppointment(
  message: string,
  { now, babyNames = [], monthFirst = false, strict = false }: DetectionOptions,
): DetectedAppointment | null {
  const written = message.normalize('NFC');
  const text = foldInPlace(written);
  const keyword = strict ? STRICT_KEYWORD : BROAD_KEYWORD;
  if (!keyword.test(text) && !HEALTH_CENTRE.test(text) && !CAP.test(written)) return null;

  const today = startOfDay(new Date(now));
  const found = findDate(text, today, monthFirst && isEnglish(text));
  if (!found || found.date < today) return null;
  const { date, rest } = found;
  const time = findTime(rest);
  if (strict && (!time || date > addDays(today, STRICT_DAYS_AHEAD))) return null;

  const { hour, minute } = time ?? WITHOUT_A_TIME;
  return {
    at: new Date(date.getFullYear(), date.getMonth(), date.getDate(), hour, minute),
    hasTime: time !== null,
    type: VACCINATION_WORD.test(text) ? 'vaccine' : 'doctor',
    specialty: SPECIALTY_WORDS.find(([, words]) => words.test(text))?.[0],
    checkup: CHECKUP_WORD.test(text),
    place: findPlace(written, text),
    babyNames: babyNames.filter((name) => hasName(written, text, name)),
  };
}

/** Small and without accents, every character where it was: the place is found here, and cut from the original. */
function foldInPlace(text: string): string {
  return text.replace(/\S/gu, (character) => {
    const folded = foldText(character);
    return folded.length === character.length ? folded : character;
  });
}

function findPlace(written: string, text: string): string | undefined {
  const word = PLACE_WORD.exec(text) ?? CAP.exec(written);
  if (!word) return undefined;
  const afterWord = word.index + word[0].length;
  const [rest = ''] = written.slice(afterWord).split(END_OF_PLACE, 1);
  const place = (written.slice(word.index, afterWord) + rest).trim().replace(/[.:]$/, '');
  return place.length >= PLACE_LENGTH.least ? [...place].slice(0, PLACE_LENGTH.most).join('') : undefined;
}

function hasName(written: string, text: string, name: string): boolean {
  const folded = foldInPlace(name.trim().normalize('NFC'));
  if (folded === '') return false;
  const literal = folded.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&');
  const found = [...withoutDates(text).matchAll(new RegExp(`(?<!\\w)${literal}(?!\\w)`, 'g'))];
  // A child may be called Abril or May. Small, it is the month, or what one may do.
  const isMonth = MONTH_WORDS.flat().includes(folded);
  return found.some(({ index }) => !isMonth || /\p{Lu}/u.test(written.charAt(index)));
}
