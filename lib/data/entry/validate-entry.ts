import type { TextKey } from '@/i18n/keys';

import { latestNow, startOfDay, startOfMinute } from '../time/dates';
import { type ActivityKind, type Entry, type GrowthData, KIND_RULES } from './entry';

const MAX_PHOTO_BYTES = 20 * 1024 * 1024;

const GROWTH_RANGES = {
  weightG: [300, 40_000],
  lengthMm: [200, 1300],
  headMm: [200, 600],
} as const satisfies Record<keyof GrowthData, readonly [number, number]>;

/** In millilitres, at one time: more was typed in the other unit. */
const MOST_MILK = { feed: 600, pump: 1500 } as const;

const TEMPERATURE_RANGE = [34, 43] as const;
const OLDEST_BIRTH_YEARS = 6;

interface EntryTimes {
  /** None for what happens at one moment. */
  kind: ActivityKind | null;
  start: Date;
  end: Date | null;
  /** The end isn't chosen, but so many minutes after the start. */
  byMinutes?: boolean;
  birthDate?: Date;
  now?: Date;
}

/** The first thing wrong with an entry's times, as the text that says so. */
export function validateTimes(times: EntryTimes): TextKey | null {
  const { kind, start, end, byMinutes, birthDate, now = new Date() } = times;
  const latest = latestNow(now.getTime());
  if (!isValid(start) || (end && !isValid(end))) return 'entry.invalidDate';
  if (start > latest) return 'entry.startInFuture';
  if (birthDate && isBeforeBirth(start, birthDate)) return 'entry.beforeBirth';
  if (!end) return null;
  if (end > latest) return 'entry.endInFuture';
  if (end <= start) return 'entry.endBeforeStart';
  const longest = kind ? KIND_RULES[kind].longest : Infinity;
  if (end.getTime() - start.getTime() <= longest) return null;
  return byMinutes ? 'entry.tooManyMinutes' : 'entry.tooLong';
}

/** The whole day of birth counts as after it. */
export function isBeforeBirth(time: Date, birthDate: Date): boolean {
  return time < startOfDay(birthDate);
}

/**
 * The first entry that shares time with the span; spans that only touch don't. What was typed has no seconds: it may begin
 * in the minute in which a button ended the one before. What runs has no end to touch.
 */
export function findOverlap<Candidate extends Entry>(
  start: Date,
  end: Date | null,
  entries: readonly Candidate[],
  editedId?: string,
): Candidate | null {
  const overlaps = ({ startedAt, endedAt }: Entry) => {
    const [firstEnd, next] = startedAt >= start ? [end, startedAt] : [endedAt, start];
    return !firstEnd || next.getTime() < startOfMinute(firstEnd);
  };
  return entries.find((entry) => entry.id !== editedId && overlaps(entry)) ?? null;
}

export function validateBirthDate(date: Date, now: Date = new Date()): TextKey | null {
  if (!isValid(date)) return 'entry.invalidDate';
  if (startOfDay(date) > now) return 'onboarding.birthInFuture';
  const oldest = new Date(now);
  oldest.setFullYear(now.getFullYear() - OLDEST_BIRTH_YEARS);
  return date < oldest ? 'onboarding.birthTooOld' : null;
}

export type GrowthErrors = { [Field in keyof GrowthData | 'form']?: TextKey };

export function validateGrowth(values: GrowthData): GrowthErrors {
  const errors: GrowthErrors = {};
  const fields = ['weightG', 'lengthMm', 'headMm'] as const;
  if (fields.every((field) => !((values[field] ?? 0) > 0))) errors.form = 'growth.required';
  for (const field of fields) {
    const value = values[field] ?? 0;
    const [low, high] = GROWTH_RANGES[field];
    if (value > 0 && (value < low || value > high)) errors[field] = 'growth.outOfRange';
  }
  return errors;
}

/** What an entry holds already may stay: who only adds a note to it can't know any more how much it was. */
export function validateMilk(kind: keyof typeof MOST_MILK, ml: number, storedMl = 0): TextKey | null {
  return ml > MOST_MILK[kind] && ml !== storedMl ? 'growth.outOfRange' : null;
}

export function validateTemperature(celsius: number): TextKey | null {
  const [low, high] = TEMPERATURE_RANGE;
  return celsius < low || celsius > high ? 'health.temperatureOutOfRange' : null;
}

export interface PickedAsset {
  type?: string | null;
  mimeType?: string | null;
  fileSize?: number | null;
  /** 0 when the picker could not open it. */
  width?: number;
}

/** Of several, the first is told. */
const PHOTO_FAULTS = ['notImage', 'unreadable', 'tooBig'] as const;

/** The photos that can be kept, and why others can't. */
export function validatePhotos<Asset extends PickedAsset>(assets: readonly Asset[]) {
  const faults = assets.map(faultOf);
  return {
    ok: assets.filter((_, index) => !faults[index]),
    rejected: PHOTO_FAULTS.find((fault) => faults.includes(fault)) ?? null,
  };
}

function faultOf(asset: PickedAsset): (typeof PHOTO_FAULTS)[number] | null {
  if (!isImage(asset)) return 'notImage';
  if (asset.width === 0) return 'unreadable';
  return (asset.fileSize ?? 0) > MAX_PHOTO_BYTES ? 'tooBig' : null;
}

function isImage({ type, mimeType }: PickedAsset): boolean {
  return (!type || type === 'image') && (!mimeType || mimeType.startsWith('image/'));
}

function isValid(date: Date): boolean {
  return !Number.isNaN(date.getTime());
}
