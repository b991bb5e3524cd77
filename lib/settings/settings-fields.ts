import { readPreference } from '@/data/diary/preferences';
import {
  BABY_ACTIVITY_KINDS,
  type BabyActivityKind,
  type FeedMethod,
  QUICK_LOG_KINDS,
} from '@/data/entry/entry';
import { completeOrder } from '@/data/values/complete-order';
import { phoneLocale } from '@/platform/app/phone-locale';
import { type Allergen, ALLERGEN_ORDER, normalizeAllergenOrder } from './allergen-order';
import { type Country, DEFAULT_COUNTRY, isCountry } from './countries';

import { LENGTH_UNITS, type Units, VOLUME_UNITS, WEIGHT_UNITS } from './units';

/** The blocks of the home tab that can be hidden. */
export const HOME_BLOCKS = ['sounds', 'forToday', 'tips', 'todayList', 'streak'] as const;
/** The activities that can't be hidden. */
export const ALWAYS_VISIBLE: readonly BabyActivityKind[] = QUICK_LOG_KINDS;
export const REMINDER_KINDS = [
  'checkup',
  'vaccines',
  'dentist',
  'dose',
  'visit',
  'nap',
  'pregnancy',
] as const;
export const SOLIDS_STYLES = ['both', 'puree', 'blw'] as const;
export const PHOTO_STORAGES = ['cloud', 'device'] as const;
export const TRENDS_VIEWS = ['new', 'wide', 'list', 'story', 'classic'] as const;
export const HISTORY_CHARTS = ['new', 'classic'] as const;
const FEED_METHODS: readonly FeedMethod[] = ['breast', 'bottle', 'combined', 'solids'];

export type HomeBlock = (typeof HOME_BLOCKS)[number];
export type ReminderKind = (typeof REMINDER_KINDS)[number];
type SolidsStyle = (typeof SOLIDS_STYLES)[number];
type PhotoStorage = (typeof PHOTO_STORAGES)[number];
type TrendsView = (typeof TRENDS_VIEWS)[number];
type HistoryChart = (typeof HISTORY_CHARTS)[number];

/** What the user has chosen for this device. */
export interface SettingsFields extends Units {
  solidsStyle: SolidsStyle;
  vaccineCountry: Country;
  photoStorage: PhotoStorage;
  systemReminders: boolean;
  /** Reminders that don't say on the locked screen what they are about. */
  discreetReminders: boolean;
  remindersOff: readonly ReminderKind[];
  /** Whether the time since the last sleep stands among the notifications. */
  awakeTimer: boolean;
  historyChart: HistoryChart;
  trendsView: TrendsView;
  /** Whether a copied text that looks like an appointment is offered for the diary. */
  clipboardAppointments: boolean;
  /** From the start of a feed to the reminder of the next; 0 for none. */
  feedReminderHours: number;
  /** All kinds, hidden ones included. */
  activityOrder: readonly BabyActivityKind[];
  hiddenActivities: readonly BabyActivityKind[];
  homeHidden: readonly HomeBlock[];
  /** The method that a new feed opens with. */
  feedMethod: FeedMethod;
  allergenOrder: readonly Allergen[];
}

interface Field<Value> {
  preference: string;
  /** Until the stored value is read, and when there is none. */
  fallback: Value;
  read(): Promise<Value>;
}

/** `repair` makes a stored value whole again that another version of the app may have written. */
function field<Value>(
  preference: string,
  fallback: Value,
  repair: (stored: Value) => Value = (stored) => stored,
): Field<Value> {
  return { preference, fallback, read: async () => repair(await readPreference(preference, fallback)) };
}

/** For a value that has to be one of these. */
function choice<Value>(preference: string, fallback: Value, all: readonly Value[]): Field<Value> {
  return field(preference, fallback, (stored) => (all.includes(stored) ? stored : fallback));
}

export const FIELDS: { readonly [Name in keyof SettingsFields]: Field<SettingsFields[Name]> } = {
  volumeUnit: choice('units.volume', 'ml', VOLUME_UNITS),
  weightUnit: choice('units.weight', 'kg', WEIGHT_UNITS),
  lengthUnit: choice('units.length', 'cm', LENGTH_UNITS),
  solidsStyle: choice('food.solidsStyle', 'both', SOLIDS_STYLES),
  vaccineCountry: field('health.country', defaultCountry(phoneLocale().regionCode), defaultCountry),
  photoStorage: choice('storage.photos', 'cloud', PHOTO_STORAGES),
  systemReminders: field('reminders.system', true),
  discreetReminders: field('reminders.discreet', false),
  remindersOff: { preference: 'reminders.off', fallback: ['nap'], read: readRemindersOff },
  awakeTimer: field('notifications.awake', true),
  historyChart: choice('history.chart', 'classic', HISTORY_CHARTS),
  trendsView: choice('trends.view', 'new', TRENDS_VIEWS),
  clipboardAppointments: field('appointments.clipboard', true),
  feedReminderHours: field('reminders.feedHours', 0),
  activityOrder: field('activities.order', BABY_ACTIVITY_KINDS, (order) =>
    completeOrder(order, BABY_ACTIVITY_KINDS),
  ),
  hiddenActivities: field('activities.hidden', []),
  homeHidden: field('home.hidden', [], (hidden) => hidden.filter((block) => HOME_BLOCKS.includes(block))),
  feedMethod: choice('feed.defaultMethod', 'breast', FEED_METHODS),
  allergenOrder: field('food.allergenOrder', ALLERGEN_ORDER, normalizeAllergenOrder),
};

/** The nap reminder is off until it is switched on, all others the other way round: it has a preference of its own. */
export const NAP_REMINDER = 'reminders.napOn';

async function readRemindersOff(): Promise<ReminderKind[]> {
  const [stored, napOn] = await Promise.all([
    readPreference<ReminderKind[]>('reminders.off', []),
    readPreference(NAP_REMINDER, false),
  ]);
  const off = stored.filter((kind) => kind !== 'nap');
  return napOn ? off : [...off, 'nap'];
}

export function defaultCountry(region: string | null | undefined): Country {
  return isCountry(region) ? region : DEFAULT_COUNTRY;
}
