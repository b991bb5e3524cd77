/*
 * Holds the settings in memory as one record and publishes a new one when a field or the language
 * changes. A choice goes through a setter, which updates the record first and then writes the
 * preference without waiting. Stored values come in through start, one read for each field, and
 * pass through the same comparison, so equal values publish nothing. The set of chosen names
 * decides between the two paths: a choice wins over a read.
 */
import { writePreference } from '@/data/diary/preferences';
import type { BabyActivityKind } from '@/data/entry/entry';
import { sameValue } from '@/data/values/same-value';
import { withItem } from '@/data/values/with-item';
import { i18n } from '@/i18n/i18n';
import { createSignal, type Source } from '@/platform/runtime/signal';

import {
  ALWAYS_VISIBLE,
  FIELDS,
  type HomeBlock,
  NAP_REMINDER,
  type ReminderKind,
  type SettingsFields,
} from './settings-fields';
import { unitConverters, type UnitConverters } from './units';

/**
 * These need nothing but a plain setter. The three left out are lists that are changed item by
 * item.
 */
type PlainField = Exclude<keyof SettingsFields, 'remindersOff' | 'hiddenActivities' | 'homeHidden'>;

/** Each takes effect at once and is stored meanwhile. */
type Setters = {
  /**
   * Derives the name from the field: volumeUnit gives setVolumeUnit, which takes that field's
   * type.
   */
  [Name in PlainField as `set${Capitalize<Name>}`]: (value: SettingsFields[Name]) => void;
} & {
  setReminderOn(kind: ReminderKind, on: boolean): void;
  setActivityHidden(kind: BabyActivityKind, hidden: boolean): void;
  setHiddenActivities(kinds: readonly BabyActivityKind[]): void;
  setHomeBlockHidden(block: HomeBlock, hidden: boolean): void;
};

export interface Settings extends Readonly<SettingsFields>, UnitConverters, Setters {
  /** In the user's order. */
  visibleActivities: readonly BabyActivityKind[];
}

/** It gives the same record until a field or the language changes. */
export interface SettingsStore extends Source<Settings> {
  /** Reads what is stored, each field by itself; gives the way to stop following the language. */
  start(): () => void;
}

export function createSettingsStore(): SettingsStore {
  /** What was chosen in this run, which a read that ends later must not undo. */
  const chosen = new Set<string>();
  // Replaced as a whole and never changed in place, so records already given out stay as they
  // were.
  let fields = defaults();
  let language = i18n.language;

  // Made once and spread into every record, so a setter keeps its identity when settings change.
  const setters: Setters = {
    setVolumeUnit: setter('volumeUnit'),
    setWeightUnit: setter('weightUnit'),
    setLengthUnit: setter('lengthUnit'),
    setSolidsStyle: setter('solidsStyle'),
    setVaccineCountry: setter('vaccineCountry'),
    setPhotoStorage: setter('photoStorage'),
    setSystemReminders: setter('systemReminders'),
    setDiscreetReminders: setter('discreetReminders'),
    setAwakeTimer: setter('awakeTimer'),
    setHistoryChart: setter('historyChart'),
    setTrendsView: setter('trendsView'),
    setClipboardAppointments: setter('clipboardAppointments'),
    setFeedReminderHours: setter('feedReminderHours'),
    setActivityOrder: setter('activityOrder'),
    setFeedMethod: setter('feedMethod'),
    setAllergenOrder: setter('allergenOrder'),

    // The list in memory holds nap too, but nap is stored as a switch of its own and left out of
    // the stored list. With nap off, switching dose off gives nap, dose in memory and writes dose
    // alone.
    setReminderOn(kind, on) {
      const off = withItem(fields.remindersOff, kind, !on);
      choose('remindersOff', off);
      if (kind === 'nap') void writePreference(NAP_REMINDER, on);
      else store('remindersOff', withItem(off, 'nap', false));
    },

    setActivityHidden(kind, hidden) {
      if (ALWAYS_VISIBLE.includes(kind)) return;
      setter('hiddenActivities')(withItem(fields.hiddenActivities, kind, hidden));
    },

    // Kinds that must stay visible are dropped from the list, and the rest is still taken.
    setHiddenActivities(kinds) {
      setter('hiddenActivities')(kinds.filter((kind) => !ALWAYS_VISIBLE.includes(kind)));
    },

    setHomeBlockHidden(block, hidden) {
      setter('homeHidden')(withItem(fields.homeHidden, block, hidden));
    },
  };

  // Builds the first record at once, so fields, language and setters have to exist before this
  // line.
  const { get, set, subscribe } = createSignal(build());

  function build(): Settings {
    const { activityOrder, hiddenActivities } = fields;
    return {
      ...fields,
      ...unitConverters(fields, language),
      ...setters,
      visibleActivities: activityOrder.filter((kind) => !hiddenActivities.includes(kind)),
    };
  }

  // The event can come without a change of language; then the converters and the record are kept.
  function followLanguage() {
    if (i18n.language === language) return;
    language = i18n.language;
    set(build());
  }

  // Compares by value, so a list with the same content keeps the present record and wakes no
  // subscriber.
  function change<Name extends keyof SettingsFields>(name: Name, value: SettingsFields[Name]) {
    if (sameValue(fields[name], value)) return;
    fields = { ...fields, [name]: value };
    set(build());
  }

  // The name is noted even if the value is the same: choosing the default must also hold against a
  // late read.
  function choose<Name extends keyof SettingsFields>(name: Name, value: SettingsFields[Name]) {
    chosen.add(name);
    change(name, value);
  }

  function store<Name extends keyof SettingsFields>(name: Name, value: SettingsFields[Name]) {
    void writePreference(FIELDS[name].preference, value);
  }

  function setter<Name extends keyof SettingsFields>(name: Name) {
    return (value: SettingsFields[Name]) => {
      choose(name, value);
      store(name, value);
    };
  }

  // Checks for a choice after the wait, not before, since it may be made while the read is under
  // way.
  async function load<Name extends keyof SettingsFields>(name: Name) {
    const value = await FIELDS[name].read();
    if (!chosen.has(name)) change(name, value);
  }

  return {
    get,
    subscribe,
    // The reads run side by side and aren't awaited, so get gives defaults until each one ends.
    start() {
      Object.keys(FIELDS).filter(isField).forEach(load);
      i18n.on('languageChanged', followLanguage);
      return () => i18n.off('languageChanged', followLanguage);
    },
  };
}

/**
 * Takes the fallback of every field, so a new field in FIELDS needs no second list here.
 */
function defaults(): SettingsFields {
  return Object.assign({}, ...Object.entries(FIELDS).map(([name, { fallback }]) => ({ [name]: fallback })));
}

function isField(name: string): name is keyof SettingsFields {
  return Object.hasOwn(FIELDS, name);
}
