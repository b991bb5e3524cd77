import { HOUR } from '../time/dates';

/** Every kind an entry may have, in display order. */
export const ACTIVITY_KINDS = [
  'sleep',
  'feed',
  'diaper',
  'pump',
  'routine',
  'firsts',
  'growth',
  'health',
  'pregnancy',
] as const;

export type ActivityKind = (typeof ACTIVITY_KINDS)[number];
export type BabyActivityKind = Exclude<ActivityKind, 'pregnancy'>;
/** `unknown` is what a newer version of the app has logged on another phone of the family: to be shown, not changed. */
export type AnyKind = ActivityKind | 'unknown';

export const BABY_ACTIVITY_KINDS: readonly BabyActivityKind[] = ACTIVITY_KINDS.filter(
  (kind) => kind !== 'pregnancy',
);

/** The kind that a stored row names. */
export function kindOf(stored: string): AnyKind {
  return ACTIVITY_KINDS.find((kind) => kind === stored) ?? 'unknown';
}

/** The kinds that can't be hidden, first in the quick-log dock. */
export const QUICK_LOG_KINDS = ['sleep', 'feed', 'diaper'] as const satisfies readonly BabyActivityKind[];

interface KindRules {
  /** Whether an entry without an end is a timer. Contractions have rules of their own. */
  timed: boolean;
  /** The longest plausible span, in milliseconds. */
  longest: number;
  /**
   * Whether twins tend to share it, so that a new entry is offered to all of them. What is given to one body is `asked`
   * each time: a dose or a vaccine never follows from who got the last diaper.
   */
  twins: boolean | 'asked';
}

/** Whatever tells the kinds apart in places that serve all of them. */
export const KIND_RULES: Readonly<Record<AnyKind, KindRules>> = {
  sleep: { timed: true, longest: 16 * HOUR, twins: true },
  feed: { timed: true, longest: 3 * HOUR, twins: true },
  diaper: { timed: false, longest: Infinity, twins: true },
  pump: { timed: true, longest: 2 * HOUR, twins: false },
  routine: { timed: false, longest: Infinity, twins: true },
  firsts: { timed: false, longest: Infinity, twins: false },
  growth: { timed: false, longest: Infinity, twins: false },
  health: { timed: false, longest: Infinity, twins: 'asked' },
  pregnancy: { timed: false, longest: Infinity, twins: false },
  unknown: { timed: false, longest: Infinity, twins: false },
};

export const SLEEP_FELL_ASLEEP = ['alone', 'arms', 'breast', 'bottle', 'motion'] as const;
export const SLEEP_PLACES = ['crib', 'bed', 'arms', 'stroller', 'car'] as const;
export const SLEEP_WOKE_UP = ['happy', 'calm', 'crying'] as const;
export const REACTION_SYMPTOMS = [
  'rash',
  'hives',
  'swelling',
  'vomiting',
  'diarrhea',
  'breathing',
  'other',
] as const;
export const REACTION_SEVERITIES = ['mild', 'moderate', 'severe'] as const;
export const DIAPER_IRRITATIONS = ['redness', 'spots', 'raw', 'fungal'] as const;
export const DIAPER_AMOUNTS = ['little', 'normal', 'lots'] as const;
export const DIAPER_TEXTURES = ['runny', 'mucousy', 'mushy', 'solid', 'pebbles'] as const;
export const DIAPER_COLORS = ['black', 'green', 'yellow', 'brown', 'red', 'gray'] as const;
export const ROUTINES = ['bath', 'nails', 'play', 'story', 'teeth', 'tummyTime', 'vitamin', 'walk'] as const;
/** Routines that may carry minutes and run the stopwatch. */
export const TIMED_ROUTINES = ['tummyTime', 'play', 'walk', 'bath'] as const;
export const BREAST_SIDES = ['left', 'right'] as const;
export const MEALS = ['breakfast', 'lunch', 'snack', 'dinner'] as const;

type DiaperAmount = (typeof DIAPER_AMOUNTS)[number];
export type Routine = (typeof ROUTINES)[number];
export type Meal = (typeof MEALS)[number];
export type BreastSide = (typeof BREAST_SIDES)[number];
export type StashPlace = 'fridge' | 'freezer';

/**
 * The data records are what the database and the family's other devices hold: amounts in whole metric
 * units, times as ISO texts, choices as codes. A field that is not set is left out, never null.
 */
export interface SleepData {
  wakings?: string[];
  fellAsleep?: (typeof SLEEP_FELL_ASLEEP)[number];
  place?: (typeof SLEEP_PLACES)[number];
  wokeUp?: (typeof SLEEP_WOKE_UP)[number];
}

export interface BreastFeedData {
  method: 'breast';
  /** Time banked on each side, without the run being timed now. */
  leftSeconds: number;
  rightSeconds: number;
  firstSide?: BreastSide;
  lastSide?: BreastSide;
  running?: { side: BreastSide; since: string };
}

export interface BottleFeedData {
  method: 'bottle';
  breastMilkMl: number;
  formulaMl: number;
  formulaBrand?: string;
}

export interface CombinedFeedData {
  method: 'combined';
  leftSeconds: number;
  rightSeconds: number;
  breastMilkMl: number;
  formulaMl: number;
}

export interface SolidsData {
  method: 'solids';
  meal: Meal;
  /** Catalogue keys. */
  foods: string[];
  /** Rows of the family's own foods. */
  customFoodIds?: string[];
  /** Names to show: the chosen own foods first, then what was typed for this meal. */
  customFoods: string[];
  liked?: Record<string, 1 | -1>;
  reaction?: boolean;
  reactionDetail?: {
    symptoms: (typeof REACTION_SYMPTOMS)[number][];
    severity: (typeof REACTION_SEVERITIES)[number];
    /** Suspected foods; empty while nobody knows which. */
    foods: string[];
  };
}

export type FeedData = BreastFeedData | BottleFeedData | CombinedFeedData | SolidsData;
export type FeedMethod = FeedData['method'];

export interface DiaperData {
  wet: boolean;
  dirty: boolean;
  rash?: boolean;
  irritation?: (typeof DIAPER_IRRITATIONS)[number][];
  wetAmount?: DiaperAmount;
  dirtyAmount?: DiaperAmount;
  texture?: (typeof DIAPER_TEXTURES)[number];
  color?: (typeof DIAPER_COLORS)[number];
  blowout?: boolean;
  potty?: boolean;
  accident?: boolean;
}

export interface PumpData {
  mode: 'sides' | 'total';
  leftMl: number;
  rightMl: number;
  totalMl: number;
  /** Where the milk is kept; `usedAt` once a bottle has taken it. */
  stash?: { place: StashPlace; usedAt?: string };
}

export interface RoutineData {
  routine: Routine | 'custom';
  customName?: string;
  minutes?: number;
}

export interface GrowthData {
  weightG?: number;
  lengthMm?: number;
  headMm?: number;
}

export interface VaccineData {
  type: 'vaccine';
  vaccines: string[];
  customVaccines: string[];
  reactions?: string[];
  /** Key of the health calendar's visit that this entry records. */
  visit?: string;
}

/** A visit, or a medicine dose or a symptoms log when `only` says so. */
export interface DoctorData {
  type: 'doctor';
  temperatureC?: number;
  medicines: string[];
  customMedicines: string[];
  doses?: Record<string, string>;
  /** Months of the well-child visit this entry records. */
  checkup?: number;
  /** Months of the dentist visit this entry records. */
  dental?: number;
  specialty?: string;
  specialtyName?: string;
  place?: string;
  nextVisit?: string;
  appointment?: boolean;
  symptoms?: string[];
  only?: 'medicine' | 'symptoms';
}

export type HealthData = VaccineData | DoctorData;

/** `milestone`, `month`, `cover` and `tooth` tie the entry to other screens: every rewrite carries them over. */
export interface FirstsData {
  title: string;
  key?: string;
  milestone?: string;
  month?: number;
  cover?: string;
  tooth?: string;
}

export type PregnancyLogData =
  | { type: 'weight'; kg: number }
  | { type: 'symptoms'; symptoms: string[]; mood?: number }
  | { type: 'exercise'; activity: string; minutes: number }
  | { type: 'contraction' }
  | { type: 'belly'; week: number };

export interface EntryDataByKind {
  sleep: SleepData;
  feed: FeedData;
  diaper: DiaperData;
  pump: PumpData;
  routine: RoutineData;
  firsts: FirstsData;
  growth: GrowthData;
  health: HealthData;
  pregnancy: PregnancyLogData;
  unknown: object;
}

interface EntryFrame {
  id: string;
  babyId: string;
  startedAt: Date;
  /** None while the entry is still running; equal to the start for things that happen at one moment. */
  endedAt: Date | null;
  note: string | null;
  createdBy: string | null;
  updatedBy: string | null;
  /** Both as they are stored: hardly anyone asks for them, and reading a time takes as long as reading the record. */
  createdAt: string;
  updatedAt: string;
}

/** The kind with the record that belongs to it, so that a check of `kind` tells what `data` holds. */
export type EntryContent<Kind extends AnyKind = ActivityKind> = {
  [K in Kind]: { kind: K; data: EntryDataByKind[K] };
}[Kind];

export type Entry<Kind extends AnyKind = AnyKind> = EntryFrame & EntryContent<Kind>;
