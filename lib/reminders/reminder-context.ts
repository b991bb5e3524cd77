/*
 * Carries the moment, settings and language through the building of reminders, so that all of one
 * gathering agree on them.
 */
import type { Translate } from '@/i18n/i18n';
import type { ReminderKind, SettingsFields } from '@/settings/settings-fields';
import type { NightHours } from '@/ui/theme/night';

type ReminderSettings = Pick<
  SettingsFields,
  'systemReminders' | 'discreetReminders' | 'feedReminderHours' | 'remindersOff' | 'vaccineCountry'
>;

/** What reminders depend on besides the diary. */
export interface ReminderContext {
  now: number;
  settings: ReminderSettings;
  nightHours: NightHours;
  t: Translate;
  language: string;
}

/**
 * The main switch wins: while it is off, no kind is wanted, whatever remindersOff holds.
 */
export function isWanted(kind: ReminderKind, { systemReminders, remindersOff }: ReminderSettings): boolean {
  return systemReminders && !remindersOff.includes(kind);
}
