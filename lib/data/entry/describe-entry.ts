/*
 * Turns an entry into one line of text, its parts separated by dots. `describeEntry` picks the
 * wording by kind and hands feeds, diapers, health and pregnancy logs to helpers of their own.
 * These offer each part as a text or as something falsy, and `joined` keeps only what there is to
 * say. Codes are looked up through `t` and `textOfCode`, and amounts go through the caller's
 * formatters, except for the kilograms of a pregnancy log. Lowercase and decimals follow the
 * current `i18n.language`.
 */
import { i18n, textOfCode, type Translate } from '@/i18n/i18n';
import { unbroken } from '@/i18n/line-breaks';

import { calendarText } from '../time/calendar-text';
import { secondsByClock } from '../time/dates';
import { formatClock, formatDuration } from '../time/format-time';
import { decimalText } from '../values/decimal-text';
import type { DiaperData, DoctorData, Entry, FeedData, PregnancyLogData, VaccineData } from './entry';
import { checkupAge, scheduleTitle, toothLabel } from './schedule-title';
import { bottleTotalMl, breastTotals, pumpTotalMl } from './timer-measures';

/** Turn stored metric amounts into texts in the user's units. */
export interface Formatters {
  formatVolume(ml: number): string;
  formatWeight(g: number): string;
  formatLength(mm: number): string;
}

/**
 * The falsy members let callers write `condition && text`; 0 is among them because an amount of 0
 * before `&&` comes out as 0.
 */
type Part = string | 0 | false | null | undefined;

/**
 * Empty texts are dropped too, so an empty list leaves no stray dot behind.
 */
const joined = (...parts: Part[]) => parts.filter(Boolean).join(' · ');
/**
 * Keeps an amount on the same line as its label, so that a side isn't parted from its minutes.
 */
const labelled = (label: string, amount: string) => unbroken(`${label} ${amount}`);
const list = (items: readonly string[]) => items.join(', ');
const oneDecimal = (value: number) => decimalText(value, i18n.language);

/** One line that says what was logged; a running timer shows its time so far. */
export function describeEntry(
  entry: Entry,
  t: Translate,
  formatters: Formatters,
  now: number = Date.now(),
): string {
  // The time that really passed, up to `now` while there is no end. It serves running sleeps and
  // contractions.
  const seconds = ((entry.endedAt?.getTime() ?? now) - entry.startedAt.getTime()) / 1000;
  switch (entry.kind) {
    case 'sleep': {
      const wakings = entry.data.wakings?.length ?? 0;
      return joined(
        !entry.endedAt && t('sleep.sleeping'),
        formatDuration(entry.endedAt ? secondsByClock(entry.startedAt, entry.endedAt) : seconds),
        wakings > 0 && t('sleep.wakingsCount', { count: wakings }),
      );
    }
    case 'feed':
      return describeFeed(entry.data, t, formatters, now);
    case 'diaper':
      return describeDiaper(entry.data, t);
    case 'pump':
      return joined(
        t('pump.title'),
        entry.endedAt ? formatters.formatVolume(pumpTotalMl(entry.data)) : t('common.inProgress'),
      );
    case 'growth': {
      const { weightG, lengthMm, headMm } = entry.data;
      const measures = joined(
        weightG && formatters.formatWeight(weightG),
        lengthMm && formatters.formatLength(lengthMm),
        headMm && labelled(t('growth.headShort'), formatters.formatLength(headMm)),
      );
      // Without a single measure, or with zeros only, the joined text is empty and the title takes
      // its place.
      return measures || t('growth.title');
    }
    case 'routine': {
      const { routine, customName, minutes } = entry.data;
      const usual = t('routine.title');
      // An own routine without a name and a code without a text both end in the usual title.
      const label =
        routine === 'custom' ? customName || usual : textOfCode(t, 'routine.items', routine, usual);
      return joined(label, minutes && t('routine.minutes', { count: minutes }));
    }
    case 'health':
      return entry.data.type === 'vaccine' ? describeVaccine(entry.data, t) : describeDoctor(entry.data, t);
    case 'pregnancy':
      return describePregnancyLog(entry.data, t, entry.endedAt ? seconds : null);
    case 'firsts': {
      const { tooth, milestone, key, title } = entry.data;
      // The order matters: a tooth comes before a milestone, and a milestone before a key. The
      // stored title steps in where a code has no text, as with the milestone `bike`, which shows
      // "First bike".
      if (tooth) return toothLabel(tooth, t);
      if (milestone) return textOfCode(t, 'milestones.items', milestone, title);
      return key ? textOfCode(t, 'firsts.items', key, title) : title;
    }
    case 'unknown':
      return t('entry.newerVersion');
  }
}

function describeFeed(feed: FeedData, t: Translate, formatters: Formatters, now: number): string {
  switch (feed.method) {
    case 'bottle':
      return joined(t('feed.bottle'), formatters.formatVolume(bottleTotalMl(feed)), feed.formulaBrand);
    case 'solids': {
      const foods = feed.foods.map((food) => textOfCode(t, 'solids.foods', food));
      return joined(t('solids.title'), t(`solids.meals.${feed.meal}`), list([...foods, ...feed.customFoods]));
    }
    case 'combined': {
      const breast = formatDuration(feed.leftSeconds + feed.rightSeconds);
      const bottle = formatters.formatVolume(bottleTotalMl(feed));
      return joined(t('feed.combined'), `${breast} + ${bottle}`);
    }
    default: {
      const { left, right } = breastTotals(feed, now);
      const sides = [
        left > 0 && labelled(t('feed.leftShort'), formatDuration(left)),
        right > 0 && labelled(t('feed.rightShort'), formatDuration(right)),
      ];
      // The side that was fed first is named first, and left leads when none is recorded. With 5
      // minutes on the right, 2 on the left and `firstSide` right, the line says right 5, then
      // left 2.
      return joined(t('feed.breast'), ...(feed.firstSide === 'right' ? sides.reverse() : sides));
    }
  }
}

function describeDiaper(diaper: DiaperData, t: Translate): string {
  const { wet, dirty, wetAmount, dirtyAmount, color, potty, accident } = diaper;
  // Only one amount is shown, the wet one before the dirty one. A normal amount isn't worth a
  // word, so wet `normal` with dirty `lots` gives `lots`.
  const amount = [wetAmount, dirtyAmount].find((value) => value && value !== 'normal');
  // Potty wins over accident when both are set, and a color is shown only for a dirty diaper, even
  // if one is stored with a wet one.
  return joined(
    (potty && t('diaper.pottyShort')) || (accident && t('diaper.accidentShort')),
    diaperState(wet, dirty, t),
    amount && t(`diaper.amounts.${amount}`).toLocaleLowerCase(i18n.language),
    dirty && color && t(`diaper.colors.${color}`).toLocaleLowerCase(i18n.language),
  );
}

function diaperState(wet: boolean, dirty: boolean, t: Translate): string {
  if (wet && dirty) return t('diaper.states.mixed');
  if (wet) return t('diaper.wet');
  return dirty ? t('diaper.dirty') : t('diaper.dry');
}

function describeVaccine(data: VaccineData, t: Translate): string {
  const vaccines = data.vaccines.map((vaccine) => textOfCode(t, 'health.vaccines', vaccine));
  const reactions = data.reactions?.map((reaction) => textOfCode(t, 'health.reactions', reaction)) ?? [];
  return joined(t('health.vaccine'), list([...vaccines, ...data.customVaccines]), list(reactions));
}

function describeDoctor(data: DoctorData, t: Translate): string {
  // Doses are filed under the catalogue key for known medicines and under the typed name for the
  // others: `{ Tea: '1 cup' }` gives "Tea (1 cup)".
  const medicines = list([
    ...data.medicines.map((key) => withDose(textOfCode(t, 'health.medicines', key), data.doses?.[key])),
    ...data.customMedicines.map((name) => withDose(name, data.doses?.[name])),
  ]);
  // A typed symptom has no text of its own and is shown as it was written, like "Hiccups".
  const symptoms = list(data.symptoms?.map((code) => textOfCode(t, 'health.symptomItems', code)) ?? []);
  const temperature =
    data.temperatureC && t('health.temperatureValue', { value: oneDecimal(data.temperatureC) });
  const nextVisit = data.nextVisit ? new Date(data.nextVisit) : null;
  // Never "today": it also stands in what is read on another day.
  const date =
    nextVisit && `${calendarText(nextVisit, 'shortDate', i18n.language)}, ${formatClock(nextVisit)}`;
  const next = date && t('appointment.next', { date });
  const specialty = specialtyText(data, t);
  if (data.only) {
    const noticed = joined(symptoms, temperature);
    // What the log is about comes first: the medicines in a dose, the symptoms and temperature in
    // a symptoms log.
    const logged = data.only === 'medicine' ? joined(medicines, noticed) : joined(noticed, medicines);
    return joined(t(`health.${data.only}`), logged, specialty, data.place, next);
  }
  // A temperature or a medicine shows that the visit took place, so the entry is then titled as a
  // visit and its date is labelled as the next one. Symptoms don't change the title, since they
  // may be the reason for the appointment.
  if (date && data.appointment && !temperature && !medicines) {
    const what = specialty ?? t('health.specialties.pediatrician');
    return joined(t('appointment.entryTitle', { what }), date, data.place, symptoms);
  }
  return joined(visitTitle(data, specialty, t), data.place, temperature, symptoms, medicines, next);
}

function withDose(medicine: string, dose: string | undefined): string {
  return dose ? `${medicine} (${dose})` : medicine;
}

/** None when none was named, which means the pediatrician. */
export function specialtyText({ specialty, specialtyName }: DoctorData, t: Translate): string | null {
  if (!specialty) return null;
  // `other` gives way to the typed name, and keeps its own text when none was typed.
  return specialty === 'other' && specialtyName
    ? specialtyName
    : textOfCode(t, 'health.specialties', specialty);
}

function visitTitle(data: DoctorData, specialty: string | null, t: Translate): string {
  // Compared with undefined because 0 is a valid age, the visit at birth. A checkup goes before a
  // dentist visit, and both before the specialty.
  if (data.checkup !== undefined) return t('checkups.entryTitle', { age: checkupAge(data.checkup, t) });
  if (data.dental !== undefined) return scheduleTitle({ kind: 'dentist', months: data.dental }, t);
  return specialty ? `${t('health.doctor')}: ${specialty}` : t('health.doctor');
}

function describePregnancyLog(log: PregnancyLogData, t: Translate, seconds: number | null): string {
  switch (log.type) {
    case 'weight':
      return joined(t('pregnancy.log.weight'), `${oneDecimal(log.kg)} kg`);
    case 'symptoms': {
      // Moods are stored as numbers and their texts are keyed with an `m` in front, so 3 is looked
      // up as `m3`.
      const mood = log.mood && textOfCode(t, 'pregnancy.symptoms.moods', `m${log.mood}`);
      const symptoms = log.symptoms.map((code) => textOfCode(t, 'pregnancy.symptoms.items', code));
      // A log with neither a mood nor symptoms falls back on its title, so the line is never
      // empty.
      return joined(mood, list(symptoms)) || t('pregnancy.log.symptoms');
    }
    case 'contraction':
      // `seconds` is null while the contraction has no end, which sets it apart from one that
      // lasted 0 seconds.
      return joined(
        t('pregnancy.log.contraction'),
        seconds === null ? t('common.inProgress') : formatDuration(seconds),
      );
    case 'exercise':
      return joined(
        textOfCode(t, 'pregnancy.exercise.activities', log.activity),
        t('routine.minutes', { count: log.minutes }),
      );
    case 'belly':
      return t('pregnancy.belly.entry', { week: log.week });
    // The types leave nothing for this case, but `parsePregnancyLog` lets a log of an unknown type
    // through, and that one still needs a line.
    default:
      return t('activity.pregnancy');
  }
}
