/*
 * Works out which reminders a baby should have now, as a list of ids, times and finished texts; it
 * schedules nothing itself. babyReminders reads the health entries once and shares them between
 * the appointments and the calendar with its doses, while the next feed and the next sleep do
 * their own reading. Each part looks at its own settings and gives an empty list when it has
 * nothing to say, so the lists can simply be joined.
 */
import type { Entry } from '@/data/entry/entry';
import { scheduleTitle } from '@/data/entry/schedule-title';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import { lastEntryOfKind, listEntriesBetween, listEntriesOfKinds } from '@/data/records/entries';
import { DAY, HOUR, latestNow, MINUTE } from '@/data/time/dates';
import { formatClock } from '@/data/time/format-time';
import { buildSchedule, isBooked } from '@/health/calendar/schedule';
import { isFeverMedicine, medicineReminders } from '@/health/medicines/dose-reminders';
import { plannedMeds } from '@/health/medicines/medicine-plans';
import { isYoungInfant } from '@/health/young-infant';
import { textOfCode, type Translate } from '@/i18n/i18n';
import { predictNextSleep } from '@/insights/next-sleep/predict-next-sleep';
import type { Database } from '@/platform/database/database-types';
import { appUrl } from '@/platform/links/app-url';

import { isWanted, type ReminderContext } from './reminder-context';
import { type PlannedReminder, planSystemReminders, visitReminders } from './reminder-times';
import type { SystemReminder } from './system-reminders';

/** A day more than the prediction of the next sleep looks at. */
const RECENT = 15 * DAY;
/**
 * How long before the predicted start of a sleep its reminder is due.
 */
const BEFORE_SLEEP = 10 * MINUTE;

/** Everything for a baby who is born; before that, the appointments. What is switched off isn't even read. */
export async function babyReminders(
  db: Database,
  baby: Baby,
  context: ReminderContext,
): Promise<SystemReminder[]> {
  const health = context.settings.systemReminders ? await listEntriesOfKinds(db, baby.id, ['health']) : [];
  // Comes before the question whether the baby is born, as appointments are the one kind that a
  // pregnancy has too.
  const booked = appointments(baby, health, context);
  if (isExpecting(baby.pregnancy)) return booked;
  return [
    ...calendarAndDoses(baby, health, context),
    ...booked,
    ...(await nextFeed(db, baby, context)),
    ...(await nextSleep(db, baby, context)),
  ];
}

/**
 * Joins what is due in the calendar with the next doses of medicines. Fever medicines are left out
 * for as long as isYoungInfant holds for the baby. With reminders of visits switched off, nothing
 * counts as booked: the calendar then speaks up for a booked item as well, which would otherwise
 * have no reminder at all.
 */
function calendarAndDoses(baby: Baby, health: readonly Entry[], context: ReminderContext): SystemReminder[] {
  const { now, settings, t } = context;
  const schedule = buildSchedule(baby.birthDate, health, now, settings.vaccineCountry);
  // A dose from a phone whose clock is a little ahead counts too, or the one before it would be reminded of.
  const doses = medicineReminders(health, latestNow(now).getTime(), plannedMeds(baby.medical)).filter(
    (dose) => !(isFeverMedicine(dose.medicine) && isYoungInfant(baby.birthDate, now)),
  );
  // An appointment has reminders of its own, where they are on.
  const booked = isWanted('visit', settings) ? health : [];
  // The kind is asked first because only the others carry a calendar item that could be booked.
  // Then the kinds that are switched off drop out, and what is left gets its words.
  return planSystemReminders(schedule, doses, now)
    .filter((planned) => planned.kind === 'dose' || !isBooked(planned.item, booked))
    .filter(({ kind }) => isWanted(kind, settings))
    .map((planned) => ({ id: planned.id, at: planned.at, ...plannedTexts(planned, baby.name, t) }));
}

function plannedTexts(planned: PlannedReminder, name: string, t: Translate) {
  // Whatever isn't a dose shares the wording for tomorrow and leads to the check-ups.
  if (planned.kind !== 'dose') {
    return {
      title: t('reminders.tomorrowTitle', { what: scheduleTitle(planned.item, t), name }),
      body: t('reminders.tomorrowBody'),
      url: appUrl('checkups'),
    };
  }
  // A label goes before the translated name of the medicine. The body tells when the last dose
  // was, not when the next is due.
  const { medicine, label, lastAt } = planned.dose;
  return {
    title: t('reminders.doseTitle', { medicine: label ?? textOfCode(t, 'health.medicines', medicine), name }),
    body: t('reminders.doseBody', { last: formatClock(lastAt) }),
    url: appUrl(),
  };
}

function appointments(
  { name }: Baby,
  health: readonly Entry[],
  { now, settings, t }: ReminderContext,
): SystemReminder[] {
  if (!isWanted('visit', settings)) return [];
  // The title gives the time of the visit itself, while at is when the reminder goes off. An empty
  // place falls back to the standard text, just like a missing one.
  return visitReminders(health, now).map(({ id, at, when, visitAt, place }) => ({
    id,
    at,
    title: t(when === 'eve' ? 'reminders.visitEveTitle' : 'reminders.visitSoonTitle', {
      name,
      time: formatClock(visitAt),
    }),
    body: place || t('reminders.visitBody'),
    url: appUrl(),
  }));
}

/** This reminder has a setting of its own, which the switch for all the others leaves alone. */
async function nextFeed(
  db: Database,
  baby: Baby,
  { settings, t, language }: ReminderContext,
): Promise<SystemReminder[]> {
  // 0 means switched off, and then no feed is looked up.
  const hours = settings.feedReminderHours;
  const feed = hours > 0 ? await lastEntryOfKind(db, baby.id, 'feed') : null;
  // A feed still going on has no end, and brings no reminder until it has one.
  if (!feed?.endedAt) return [];
  return [
    {
      id: 'feed-next',
      at: feed.startedAt.getTime() + hours * HOUR,
      title: t('reminders.feedTitle', { name: baby.name, hours: hours.toLocaleString(language) }),
      body: t('reminders.feedBody', { time: formatClock(feed.startedAt) }),
      url: appUrl(),
    },
  ];
}

async function nextSleep(db: Database, baby: Baby, context: ReminderContext): Promise<SystemReminder[]> {
  const { now, nightHours, settings, t } = context;
  if (!isWanted('nap', settings)) return [];
  // The prediction learns from the sleeps of the last 15 days.
  const sleeps = await listEntriesBetween(db, baby.id, new Date(now - RECENT), new Date(now + 1), ['sleep']);
  const next = predictNextSleep(sleeps, now, nightHours);
  if (!next) return [];
  const at = next.from.getTime() - BEFORE_SLEEP;
  // What counts is the end of the predicted window, not its start. For a sleep expected between
  // 13:00 and 13:30 the reminder is set for 12:50, is still returned at 13:10, and is gone from
  // 13:30 on.
  if (next.to.getTime() <= now) return [];
  const title = t(next.kind === 'nap' ? 'reminders.napTitle' : 'reminders.nightTitle', { name: baby.name });
  // Nap and night share one id, as there is a single next sleep at a time. Only the title tells
  // them apart.
  return [{ id: 'nap-next', at, title, body: t('reminders.napBody'), url: appUrl('entry/sleep') }];
}
