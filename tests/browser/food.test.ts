/*
 * Drives the app in a browser to check that the food search, allergen warnings, suggestions, own
 * foods and meal plan agree with what the diary stores. A phone is opened for one test alone, with
 * a child of 225 days, and closed at its end, so the tests share helpers but no data. Steps go
 * through visible controls, and a wait for some text or button marks the moment when the stored
 * meals may be read. Those are then compared whole, so a surplus meal or field fails as surely as
 * a missing one.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import type { Page } from 'playwright-core';

import type { MedicalRecord } from '@/data/records/baby';

import { firstStart } from './support/first-start.ts';
import { inSight } from './support/in-sight.ts';
import { openPhone, type Phone, type PhoneOptions } from './support/open-phone.ts';
import { ago, DAY } from './support/seed.ts';
import { storedEntries } from './support/stored.ts';
import { button, press, sees } from './support/thumb.ts';
import { until } from './support/until.ts';

/**
 * Drops everything but the data, so that a comparison needn't know the ids of the entries.
 */
const meals = async (phone: Phone) => (await storedEntries(phone, 'feed')).map(({ data }) => data);

/**
 * 225 days is a little over seven months. The tests lean on that age: honey, recommended from 12
 * months, must still be too early.
 */
async function phoneAtSevenMonths(options?: PhoneOptions, medical?: MedicalRecord): Promise<Phone> {
  const phone = await openPhone(options);
  await firstStart(phone, { birthDate: ago(phone, 225 * DAY), medical });
  return phone;
}

/**
 * Filling replaces what an earlier pick typed, so picks can follow one another without clearing
 * the field.
 */
async function pick(page: Page, name: string) {
  await page.getByRole('textbox', { name: 'Search foods' }).fill(name);
  await press(page, name);
}

/**
 * The option is matched exactly, so a longer name that contains it isn't taken. The sheet must be
 * gone before the next step, or that step could meet the sheet instead of the form.
 */
async function choose(page: Page, field: RegExp, option: string) {
  await press(page, field);
  await page.getByRole('radio', { name: option, exact: true }).click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
}

/**
 * Takes the first stored feed, so it suits a diary with a single meal. It reads the id from
 * storage, which means the save has to be finished before the call.
 */
async function openLoggedMeal(phone: Phone) {
  const [meal] = await storedEntries(phone, 'feed');
  await phone.visit(`/entry/feed?id=${meal?.id}`);
  // The foods are read.
  await button(phone.page, /^Fruit/).waitFor();
}

/**
 * The message is the sign that the save went through. Without the wait, a test could read the
 * diary or leave the page too early.
 */
async function saveMeal(page: Page) {
  await press(page, 'Save');
  await sees(page, 'Saved · Feed');
}

// Bread and pasta have nothing in common here but gluten. The warning about pasta therefore has to
// come from the stored reaction, and has to go when the meal that holds it is deleted.
test('hives after bread warn of pasta, for as long as that meal is in the diary', async () => {
  const phone = await phoneAtSevenMonths();
  const { page } = phone;
  await phone.visit('/entry/feed?section=food');
  await pick(page, 'Bread');
  await sees(page, /^New allergen: Gluten/);
  await page.getByRole('switch', { name: 'Had a reaction' }).click();
  await press(page, 'Hives');
  await saveMeal(page);

  await phone.visit('/food/allergens');
  await page
    .getByRole('group', { name: 'Gluten' })
    .getByText(/Introduced: Today\s· 1 reaction/)
    .waitFor();

  await phone.visit('/food/pasta');
  await sees(page, 'With care');
  await press(page, 'Add to a meal');
  // A locator looks the text up anew at every use, so this one also serves for the menu page after
  // the deletion.
  const warning = page.getByText(/^Gluten: caused a reaction before/);
  await warning.waitFor();
  await button(page, 'Log anyway').waitFor();

  await openLoggedMeal(phone);
  await press(page, 'Delete');
  await button(page, 'Undo').waitFor();
  await phone.visit('/food/menu?add=pasta');
  // Gluten counts as new again. This wait also gives the next check its worth: a count doesn't
  // wait, and would be zero on a page that isn't drawn yet.
  await sees(page, /^New allergen: Gluten/);
  assert.equal(await warning.count(), 0);

  // Two quick taps must log one meal. The comparison below would find a second pasta, and also the
  // bread if its deletion had not held.
  await button(page, 'Confirm and log').dblclick();
  await sees(page, 'Meal logged');
  assert.deepEqual(await meals(phone), [
    { method: 'solids', meal: 'lunch', foods: ['pasta'], customFoodIds: [], customFoods: [] },
  ]);
  await phone.close();
});

test('on a small phone, what harmful food, a reaction or a typed food asks for comes into sight', async () => {
  const phone = await phoneAtSevenMonths({ viewport: { width: 360, height: 640 } }, { allergies: 'Kiwi' });
  const { page } = phone;
  // Both forms have to bring the warning into sight. The loop ends on the feed entry, and the rest
  // of the test goes on in that form with the three foods picked.
  for (const form of ['/food/menu', '/entry/feed?section=food']) {
    await phone.visit(form);
    // Kiwi is picked last, so its warning has to come into sight after two other foods have
    // already taken up room.
    for (const food of ['Bread', 'Banana', 'Kiwi']) await pick(page, food);
    await inSight(page, [/^Kiwi: named on their medical card/]);
  }
  await page.getByRole('switch', { name: 'Had a reaction' }).click();
  const symptom = button(page, 'Trouble breathing');
  // With the chip at the top edge, whatever stands above it is out of sight before the tap, so the
  // form has to do the scrolling itself.
  await symptom.evaluate((chip) => chip.scrollIntoView({ block: 'start' }));
  await symptom.click();
  await inSight(page, [/112/, 'What did you notice?']);

  // The keyboard takes the rest.
  await page.setViewportSize({ width: 360, height: 380 });
  const field = page.getByRole('textbox', { name: 'Other foods' });
  // At the bottom edge of the shortened screen there is no room below the field, which is where a
  // typed food could otherwise show its note unseen.
  await field.evaluate((input) => input.scrollIntoView({ block: 'end' }));
  for (const name of ['Sugar', 'Salt', 'Mixed vegetables']) {
    await field.fill(name);
    await field.press('Enter');
  }
  // Honey is typed without Enter, unlike the three before it. It has to be warned of while it is
  // only text in the field, and still be part of the meal once that is saved.
  await field.fill('Honey');
  await inSight(page, ['Other foods', /^Honey: recommended from 12 months/]);
  await saveMeal(page);
  await openLoggedMeal(phone);
  await button(page, 'Honey').last().waitFor();
  await phone.close();
});

test('what is logged from “To try now” keeps its place there until the tab is left', async () => {
  const phone = await phoneAtSevenMonths();
  const { page } = phone;
  await phone.visit('/food');
  const row = page.getByRole('group', { name: 'To try now' });
  // Pairs every name with its distance from the left, so the comparison notices a changed order as
  // well as a shifted row. It doesn't wait, hence the wait for Oats before the first use.
  const places = () =>
    row
      .getByText(/^(Oats|Banana|Pear|Avocado)$/)
      .evaluateAll((names) => names.map((name) => [name.textContent, name.getBoundingClientRect().x]));
  await row.getByText('Oats').waitFor();
  const before = await places();
  // Guards the comparison below: two equally incomplete lists would also be equal.
  assert.equal(before.length, 4);

  await press(row, 'Log Oats as tried today', 'Log Banana as tried today');
  await until(() => row.getByText('Tried', { exact: true }).count(), 2);
  assert.deepEqual(await places(), before);
  // Only some feeds have foods, so the others add nothing. Sorting makes the order in which the
  // two were stored irrelevant.
  const logged = (await meals(phone)).flatMap((meal) => ('foods' in meal ? meal.foods : []));
  assert.deepEqual(logged.sort(), ['banana', 'oats']);

  // Leaving the tab is what lets the row be made up anew, and then neither tried food is marked in
  // it any more.
  await page.getByRole('tab', { name: 'Home' }).click();
  await page.getByRole('tab', { name: 'Food' }).click();
  await until(() => row.getByText('Tried', { exact: true }).count(), 0);
  await phone.close();
});

test('a meal keeps its own food when that is renamed, and when it is deleted', async () => {
  const phone = await phoneAtSevenMonths();
  const { page } = phone;
  await phone.visit('/entry/feed?section=food');
  await page.getByRole('textbox', { name: 'Search foods' }).fill('Tempeh');
  await press(page, 'Add “Tempeh”');
  await choose(page, /^From what age/, 'I don’t know');
  await choose(page, /^Allergen/, 'Soy');
  // The food form lies over the meal form, and both can have a Save. The last one belongs to the
  // food, as the message after it shows.
  await button(page, 'Save').last().click();
  await sees(page, 'Food saved');
  await press(page, 'Tempeh');
  await sees(page, /^Tempeh: no age set/);
  await sees(page, /^New allergen: Soy/);
  await press(page, 'Tempeh: Liked it');
  await saveMeal(page);

  // “Tried once” ties the food to the meal, so finding it under the new name proves that the
  // rename kept the link. The name goes into the pattern unescaped and must be plain text.
  async function openFood(name: string) {
    await phone.visit('/food');
    await page.getByRole('textbox', { name: 'Search foods' }).fill(name);
    await press(page, new RegExp(`^${name}, Tried once`));
  }
  await openFood('Tempeh');
  await press(page, 'Edit food');
  await page.getByRole('textbox', { name: 'Name' }).fill('Soy cake');
  await press(page, 'Save');
  await sees(page, 'Food saved');

  await openLoggedMeal(phone);
  await button(page, 'Delete Soy cake').waitFor();
  // It would be a chip of free text.
  assert.equal(await button(page, /^(Tempeh|Soy cake)$/).count(), 0);
  // Saves without touching anything, to show that opening and saving a meal doesn't rewrite its
  // foods.
  await saveMeal(page);
  // The id links the food in two places: for an id x1 the meal holds x1 in customFoodIds and
  // custom:x1 as the key in liked.
  const [row] = await phone.rows<{ id: string }>('SELECT id FROM foods');
  // By its id it has the new name, and nobody has changed the meal.
  const unchanged = {
    method: 'solids',
    meal: 'lunch',
    foods: [],
    customFoodIds: [row?.id],
    customFoods: ['Tempeh'],
    liked: { [`custom:${row?.id}`]: 1 },
  };
  assert.deepEqual(await meals(phone), [unchanged]);

  await openFood('Soy cake');
  await press(page, 'Delete food');
  await sees(page, 'Food deleted');
  // The app goes to the food list by itself after deleting. Waiting for that keeps it from
  // overtaking the next visit.
  await page.waitForURL(`${phone.address}/food`);
  await openLoggedMeal(phone);
  // Only the meal's own copy of the name is left.
  await button(page, 'Delete Tempeh').waitFor();
  await saveMeal(page);
  assert.deepEqual(await meals(phone), [unchanged]);
  await phone.close();
});

// Undo is pressed only after the shopping list has been opened and read, so its message has to
// stay up that long.
test('a planned meal that is given goes from the shopping list to the diary, and back with Undo', async () => {
  const phone = await phoneAtSevenMonths({ slowToasts: true });
  const { page } = phone;
  await phone.visit('/food/plan');
  for (const [day, food] of [
    ['Wednesday', 'Banana'],
    ['Friday', 'Carrot'],
  ] as const) {
    await press(page, new RegExp(`^Add a meal: ${day}`));
    await pick(page, food);
    await press(page, 'Save');
    await button(page, `Lunch, ${food}`).waitFor();
  }

  const list = page.getByRole('checkbox');
  const bought = page.getByRole('checkbox', { name: 'Carrot', checked: true });
  await press(page, 'Shopping list');
  await page.getByRole('checkbox', { name: 'Carrot' }).click();
  await bought.waitFor();
  // The tick must come back after a reload, so it can't live in the page alone.
  await page.reload();
  await bought.waitFor();
  assert.deepEqual(await list.allInnerTexts(), ['Banana', 'Carrot']);

  // Friday's can't be given yet.
  await phone.visit('/food/plan');
  // Two quick taps on Give must still leave a single meal in the diary.
  await button(page, 'Give').dblclick();
  await sees(page, 'Given', { exact: true });
  assert.equal((await meals(phone)).length, 1);
  await press(page, 'Shopping list');
  await bought.waitFor();
  assert.deepEqual(await list.allInnerTexts(), ['Carrot']);

  await press(page, 'Undo');
  // Banana's return to the list shows that Undo has worked, and only then is the diary expected to
  // be empty.
  await page.getByRole('checkbox', { name: 'Banana' }).waitFor();
  assert.deepEqual(await meals(phone), []);
  await button(page, 'Close').last().click();
  await button(page, 'Give').waitFor();
  await phone.close();
});
