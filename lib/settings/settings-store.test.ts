/*
 * Runs the settings store against stored preferences: what it reads at the start, what its setters
 * keep in memory and write, and what a second store then finds. A restart is played by creating
 * another store over the same preferences. Reads end later than start returns, so tests wait for
 * them before they look at stored values.
 */
import { readPreference, writePreference } from '@/data/diary/preferences';
import { i18n } from '@/i18n/i18n';

import { defaultCountry } from './settings-fields';
import { createSettingsStore } from './settings-store';

/**
 * Lets the promise callbacks that are already queued run before the test goes on.
 */
const settled = () => new Promise(setImmediate);

/** The app started with these preferences. */
async function start(stored: Record<string, unknown> = {}) {
  for (const [name, value] of Object.entries(stored)) await writePreference(name, value);
  const store = createSettingsStore();
  const stop = store.start();
  await settled();
  // Stopping only ends the following of the language; the store keeps its values and its setters
  // work on.
  stop();
  return store;
}

// Preferences outlive a single store, so what one test hides or reorders would otherwise reach the
// next.
beforeEach(async () => {
  for (const name of ['reminders.off', 'activities.hidden', 'activities.order'])
    await writePreference(name, []);
  await writePreference('reminders.napOn', false);
});

// The values read equal the fallbacks, so no new record is published and identity holds.
test('with nothing stored the record of the first moment stays', async () => {
  const store = createSettingsStore();
  const first = store.get();
  const stop = store.start();
  await settled();
  stop();
  expect(store.get()).toBe(first);
  expect(first).toMatchObject({
    weightUnit: 'kg',
    remindersOff: ['nap'],
    homeHidden: [],
    feedMethod: 'breast',
  });
});

// The stored growth and sleep keep their places, dancing is dropped, and the missing kinds follow
// in their default order.
test('lists that another version of the app stored are made whole', async () => {
  const { get } = await start({
    'activities.order': ['growth', 'sleep', 'dancing'],
    'home.hidden': ['tips', 'weather'],
    'food.allergenOrder': ['egg', 'dust'],
    'health.country': 'FR',
  });
  const { activityOrder, homeHidden, allergenOrder, vaccineCountry } = get();
  expect(activityOrder).toEqual(['growth', 'sleep', 'feed', 'diaper', 'pump', 'routine', 'firsts', 'health']);
  expect(homeHidden).toEqual(['tips']);
  expect(allergenOrder.slice(0, 3)).toEqual(['egg', 'gluten', 'fish']);
  expect(allergenOrder).toHaveLength(14);
  expect(vaccineCountry).toBe('ES');
});

test('the country is that of the phone where its vaccines are known', () => {
  expect(['MX', 'FR', null].map(defaultCountry)).toEqual(['MX', 'ES', 'ES']);
});

// The read of kg is under way when lb is chosen. When it ends, the name is already among the
// chosen ones and the value is ignored.
test('a choice holds at once, outlives a restart, and is not undone by a read that ends later', async () => {
  await writePreference('units.weight', 'kg');
  const store = createSettingsStore();
  const stop = store.start();
  store.get().setWeightUnit('lb');
  expect(store.get().weight.unit).toBe('lb');
  await settled();
  stop();
  expect(store.get().weight.unit).toBe('lb');
  expect((await start()).get().formatters.formatWeight(453.592)).toBe('1\u00A0lb');
});

// In memory the list holds nap as well, in storage it doesn't. After a restart nap is put at the
// end, hence the other order in the last line.
test('the nap reminder and the others are stored apart', async () => {
  const { get } = await start();
  get().setReminderOn('dose', false);
  expect(get().remindersOff).toEqual(['nap', 'dose']);
  expect(await readPreference('reminders.off', [])).toEqual(['dose']);

  get().setReminderOn('nap', true);
  expect(get().remindersOff).toEqual(['dose']);
  expect((await start()).get().remindersOff).toEqual(['dose']);

  get().setReminderOn('nap', false);
  expect(await readPreference('reminders.off', [])).toEqual(['dose']);
  expect((await start()).get().remindersOff).toEqual(['dose', 'nap']);
});

// Sleep is filtered out of the list given, so only pump and then growth are stored.
test('what is logged most can never be hidden', async () => {
  const { get } = await start();
  get().setActivityHidden('feed', true);
  expect(get().hiddenActivities).toEqual([]);
  get().setHiddenActivities(['sleep', 'pump']);
  get().setActivityHidden('growth', true);
  expect(await readPreference('activities.hidden', [])).toEqual(['pump', 'growth']);
  expect(get().visibleActivities).toEqual(['sleep', 'feed', 'diaper', 'routine', 'firsts', 'health']);
});

// Choosing the same language again must not publish a new record, while a real change must,
// because the formatters depend on it.
test('texts with numbers follow the language', async () => {
  await i18n.changeLanguage('es');
  const store = createSettingsStore();
  const stop = store.start();
  await settled();
  const before = store.get();
  await i18n.changeLanguage('es');
  expect(store.get()).toBe(before);
  await i18n.changeLanguage('en');
  expect(store.get()).not.toBe(before);
  expect(store.get().length.format(505)).toBe('50.5\u00A0cm');
  await i18n.changeLanguage('es');
  expect(store.get().length.format(505)).toBe('50,5\u00A0cm');
  stop();
});
