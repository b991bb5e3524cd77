/*
 * Follows reminders from the entry that causes them to the notification and the press on it. A
 * test saves something in the page, waits until a timer stands at the expected moment, moves the
 * clock there and reads the tray through the service worker. That order matters: the timer has to
 * exist before time passes. Long timers are held and the tray is opened before the steps that set
 * off a reminder, and presses are then followed back to the form of the right child.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Worker } from 'playwright-core';

import { firstStart } from './support/first-start.ts';
import { holdLongTimers, passTime, timersAt } from './support/long-timers.ts';
import { openPhone, type Phone } from './support/open-phone.ts';
import { pressReminder } from './support/press-reminder.ts';
import { HOUR, seedBaby } from './support/seed.ts';
import { storedEntries, storedPreference } from './support/stored.ts';
import { sees, shown } from './support/thumb.ts';
import { notified, openTray } from './support/tray.ts';

/** Old enough for fever medicines, and no month-day near. */
const birthDate = '2026-02-02T12:00+01:00';
const preferences = { 'notifications.awake': false, 'health.country': 'GB' };
const PARACETAMOL = 'Paracetamol (acetaminophen)';

/**
 * `exact` applies to plain strings only; a pattern is matched as it is written.
 */
const button = (phone: Phone, name: string | RegExp) => phone.page.getByRole('button', { name, exact: true });

/**
 * Gives the source of a pattern, not a plain text. The space before AM or PM may be an ordinary or
 * a narrow one, depending on the runtime's locale data, so it becomes `\s`: eight in the morning
 * gives `8:00\sAM`. The fixed time zone keeps the result the same on any machine.
 */
function clock(time: Date): string {
  const options = { hour: 'numeric', minute: '2-digit', timeZone: 'Europe/Madrid' } as const;
  return time.toLocaleTimeString('en-US', options).replace(/\s/, '\\s');
}

/** In the form that is open. Gives when the next may be given. */
async function saveDose(phone: Phone): Promise<Date> {
  await button(phone, 'Save').click();
  // Undo appears once the dose is saved, so the store is read only after that.
  await button(phone, 'Undo').waitFor();
  const dose = (await storedEntries(phone, 'health')).at(-1)!;
  // For an entry of another type the left side is `false`, which fails the comparison too.
  assert.deepEqual(dose.data.type === 'doctor' && dose.data.doses, { paracetamol: '2.5 ml' });
  // Six hours, to agree with the plan chosen on the card: a dose at 02:00 allows the next at
  // 08:00.
  return new Date(Date.parse(dose.startedAt) + 6 * HOUR);
}

test('a medicine’s plan on the card brings the reminder of the next dose', async () => {
  // At two in the night the first dose makes the next one due at about eight in the morning.
  const phone = await openPhone({ now: '2026-09-16T02:00+02:00' });
  const { page } = phone;
  await firstStart(phone, { birthDate, preferences });
  // The toast's too: on a busy machine Undo would be gone before it is pressed.
  await holdLongTimers(phone, 5000);
  const worker = await openTray(phone);

  await phone.visit('/medical');
  await shown(page, PARACETAMOL).click();
  await page.getByRole('textbox', { name: 'Dose' }).pressSequentially('2.5 ml');
  await button(phone, /^How often/).click();
  await page.getByRole('radio', { name: 'Every 6 h' }).click();
  // The switch comes with the chosen interval, so its presence shows that the plan was taken
  // before the sheet is closed.
  await page.getByRole('switch', { name: 'Remind me of the next dose' }).waitFor();
  await button(phone, 'Done').click();
  await button(phone, 'Save').click();
  await sees(page, 'Card saved');

  // The address names only the medicine. No dose is typed here, so the 2.5 ml that `saveDose`
  // finds must come from the card.
  await phone.visit('/entry/health?type=medicine&medicine=paracetamol');
  const second = await saveDose(phone);
  await sees(page, new RegExp(`^Next from ${clock(second)}`));
  await timersAt(phone, second, 1);
  await passTime(phone, second);
  await notified(worker, /^Vera: Paracetamol \(acetaminophen\) can be given now: The last dose was at /);

  // From here on the notification must not name the medicine or the child, which the wording
  // expected for the third dose checks.
  await phone.visit('/reminders');
  await page.getByRole('switch', { name: 'Discreet reminders' }).click();
  await button(phone, 'Close').click();
  await button(phone, /^Paracetamol \(acetaminophen\) (Can be given now|Next from)/).click();
  const third = await saveDose(phone);
  await timersAt(phone, third, 1);
  // It is no longer true.
  await notified(worker, null);
  await passTime(phone, third);
  await notified(worker, /^You have a reminder: Open the app to see it$/);

  await phone.visit('/entry/health?type=medicine&medicine=paracetamol');
  const fourth = await saveDose(phone);
  await timersAt(phone, fourth, 1);
  // Taking the dose back must take its timer along. Time is then moved past that moment all the
  // same, to show that nothing arrives.
  await button(phone, 'Undo').click();
  await timersAt(phone, fourth, 0);
  await passTime(phone, fourth);
  await notified(worker, null);
  await phone.close();
});

test('a clinic’s message that names the twin becomes the twin’s appointment', async () => {
  // The percent sign is followed by a space, which isn't a valid escape: decoding this text as
  // part of an address would throw. The saved note is later compared with the whole message.
  const message = 'Leo has an appointment on 24 September at 10:30, Riverside Health Centre. 100% free';
  const phone = await openPhone();
  const { page } = phone;
  // Vera is the active baby, so the appointment can reach Leo only through the name in the
  // message.
  const vera = await firstStart(phone, { birthDate, preferences });
  const leo = await seedBaby(phone, { name: 'Leo', birthDate });
  await holdLongTimers(phone);
  const worker = await openTray(phone);

  // The test writes to the clipboard and the app reads from it, so both permissions are granted
  // before either happens.
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await phone.visit('/checkups');
  await button(phone, 'Add from a message').click();
  await page.evaluate((text) => navigator.clipboard.writeText(text), message);
  await button(phone, 'Paste').click();
  await page.getByRole('tab', { name: 'Leo', selected: true }).waitFor();
  // Two quick presses must save one appointment; the comparison with a list of one below would
  // show a second.
  await button(phone, 'Save appointment').dblclick();
  await sees(page, /^Leo: Appointment saved: Thursday, September\s24\s· 10:30\sAM$/);
  const saved = await storedEntries(phone, 'health');
  assert.deepEqual(
    saved.map(({ babyId, note }) => ({ babyId, note })),
    [{ babyId: leo, note: message }],
  );
  // Who looks at his appointment goes on with her.
  await button(phone, 'Edit').click();
  await page.waitForURL(/entry\/health/);
  await button(phone, 'Close').click();
  // Saving and editing Leo's appointment must leave Vera as the active baby.
  assert.equal(await storedPreference(phone, 'activeBabyId'), vera);

  // The appointment is on the 24th at 10:30, and its reminder is due the day before at 10:00.
  const eve = '2026-09-23T10:00+02:00';
  await timersAt(phone, eve, 1);
  await passTime(phone, eve);
  await notified(worker, /^Tomorrow at 10:30\sAM: Leo’s appointment: Health Centre$/);

  await phone.visit('/babies');
  await shown(page, 'Leo', { exact: true }).click();
  // The clock is set to the day itself before the home is opened, which then has to list the
  // appointment for Leo, now the active baby.
  await phone.setNow('2026-09-24T08:00+02:00');
  await phone.visit('/');
  await button(phone, /Pediatrician.*10:30\sAM\s· Health Centre$/).waitFor();
  await phone.close();
});

// Born on 17 May, the twins turn four months on 17 September, so the reminder is due on the 16th
// at 10:00, an hour after the phone's start.
test('a press on a reminder opens the child that it names, with the app open or closed', async () => {
  const phone = await openPhone({ now: '2026-09-16T09:00+02:00' });
  const { page } = phone;
  const twins = { birthDate: '2026-05-17T12:00+02:00' };
  const vera = await firstStart(phone, { ...twins, preferences });
  await seedBaby(phone, { name: 'Leo', ...twins });
  await seedBaby(phone, { name: 'Nil', pregnancy: { dueDate: '2027-03-01' } });
  await holdLongTimers(phone);
  const worker = await openTray(phone);
  const eve = '2026-09-16T10:00+02:00';
  await timersAt(phone, eve, 1);
  await passTime(phone, eve);
  await notified(worker, /^Tomorrow: Vera’s 4 months vaccines/);
  const vaccines = page.getByRole('checkbox', { name: '4 months vaccines' });
  const choose = async (name: string) => {
    await phone.visit('/babies');
    await shown(page, name, { exact: true }).click();
    // Waits until the choice has led home, so that the next step starts with the new baby active.
    await page.waitForURL(`${phone.address}/`);
  };

  await choose('Leo');
  // Leo is active while the notification names Vera. The route is kept to be opened again later by
  // its address.
  const route = await pressNotification(worker);
  await vaccines.click();
  await button(phone, 'Undo').waitFor();
  // The rest must be empty: one tick gives one entry, and it is Vera's.
  const [given, ...others] = await storedEntries(phone, 'health');
  assert.deepEqual([given?.babyId, others], [vera, []]);
  await button(phone, 'Close').click();
  await page.waitForURL(`${phone.address}/`);

  // A form that is open stays the other's, with the one that was asked for over it.
  await choose('Leo');
  await phone.visit('/entry/diaper');
  const alsoFor = (name: string) => page.getByRole('switch', { name: `Also for ${name}` });
  await alsoFor('Vera').waitFor();
  // The form offers the other twin, so its switch tells whose it is: "Also for Leo" belongs to
  // Vera's form. Closing that one must bring back Leo's, which offers Vera.
  await pressReminder(phone, vera, 'entry/diaper');
  await shown(page, 'Also for Leo').waitFor();
  await button(phone, 'Close').click();
  await shown(page, 'Also for Vera').waitFor();

  // Before a birth there is no such calendar.
  await choose('Nil');
  await phone.visit(route);
  // Nil isn't born, so the visit is expected to end at the checkups. The vaccine ticked for Vera
  // is still ticked there.
  await page.waitForURL(({ pathname }) => pathname === '/checkups');
  assert.equal(await vaccines.getAttribute('aria-checked'), 'true');
  await phone.close();
});

test('a press on one twin’s running timer leaves the half-filled form of the other open', async () => {
  const phone = await openPhone();
  const startedAt = new Date(phone.now().getTime() - HOUR);
  await firstStart(phone, {
    name: 'Leo',
    preferences,
    entries: [{ kind: 'sleep', data: {}, startedAt, endedAt: null }],
  });
  const mia = await seedBaby(phone, { name: 'Mia' });
  const worker = await openTray(phone);
  await notified(worker, /^Leo is sleeping/);
  // A trial hover moves nothing, but waits until the button is visible, still and not covered.
  await button(phone, 'Switch baby').hover({ trial: true });
  await pressReminder(phone, mia, 'entry/sleep');
  // Adding a waking leaves a mark in Mia's unsaved form, by which it can be recognised when it
  // comes back.
  await shown(phone.page, 'Add', { exact: true }).click();
  const waking = button(phone, /^Waking 1/);
  await waking.waitFor();

  await pressNotification(worker);
  await button(phone, 'Woke up').waitFor();
  // Leo's running sleep takes the place of Mia's form. Her waking must return after Close, which
  // shows that the form was kept and not started afresh.
  await waking.waitFor({ state: 'detached' });
  await button(phone, 'Close').click();
  await waking.waitFor();
  await phone.close();
});

/** On its text. Gives the route that it leads to. */
function pressNotification(worker: Worker): Promise<string> {
  // Runs inside the service worker and takes the first notification there, so one has to be shown
  // already. The promise settles only when the work passed to `waitUntil` has ended; a handler
  // that never calls it would leave the test waiting.
  return worker.evaluate(async () => {
    const [notification] = await registration.getNotifications();
    await new Promise<void>((done) => {
      // Only the user's own press may bring the page to the front.
      const waitUntil = (work: Promise<unknown>) => void work.catch(() => undefined).then(() => done());
      // A plain event lacks what a real press carries, so the notification, the empty action of a
      // press on the body and `waitUntil` are put on it by hand.
      const event = new Event('notificationclick');
      self.dispatchEvent(Object.assign(event, { notification, action: '', waitUntil }));
    });
    return `/${notification!.data.url.split('://')[1]}`;
  });
}
