/*
 * Takes a pregnancy through birth and then changes its mind, once by going back to the pregnancy
 * and once by correcting the date. The first test fills several tools on the way and looks for
 * their contents after the birth, so that lost or doubled data shows. The second starts from a
 * seeded pregnancy close to term, where a few days decide the count of weeks. Both go through the
 * screens, and the first also checks the stored children and entries.
 */
import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { test } from 'node:test';

import { firstStart } from './support/first-start.ts';
import { openPhone } from './support/open-phone.ts';
import { storedEntries } from './support/stored.ts';
import { press, sees } from './support/thumb.ts';

test('twins, from the last period to their birth and back, with no tick lost and no third child', async () => {
  const phone = await openPhone();
  const { page } = phone;
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
  const heading = (name: string) => page.getByRole('heading', { name, exact: true }).waitFor();
  // Reads the names from the database in a fixed order, so that a child too many shows even if no
  // screen lists it.
  const children = async () => {
    const rows = await phone.rows<{ name: string }>(
      'SELECT name FROM babies WHERE deleted_at IS NULL ORDER BY name',
    );
    return rows.map(({ name }) => name);
  };

  // Each tool is closed again after its work, because the next one is opened from the screen
  // beneath.
  async function inTool(tool: RegExp, work: () => Promise<unknown>) {
    await button(tool).click();
    await work();
    await button('Close').click();
  }

  await phone.visit('/pregnancy/setup?new=1&from=onboarding');
  // The last period is offered as eight weeks ago.
  await button('Next').click();
  // Eight weeks before September 16, 2026 is July 22, and 280 days from there is April 28, 2027.
  await sees(page, 'April 28, 2027');
  await button('Next').click();
  await page.getByRole('tab', { name: 'Twins' }).click();
  await button('Next').click();
  // Pressed without consent on purpose: it has to ask for it and store no child.
  await button('Accept to start').click();
  await sees(page, /^To continue, agree/);
  assert.deepEqual(await children(), []);
  await page.getByRole('checkbox', { name: 'I agree to store this health data' }).click();
  await button('Start').click();

  await page.getByRole('tab', { name: 'Pregnancy' }).click();
  await inTool(/^Hospital bag/, async () => {
    await button('Next').click();
    await sees(page, '0 of 10');
    // All within one moment: none of them sees the one before.
    await page
      .getByRole('checkbox')
      .evaluateAll((items: HTMLElement[]) => items.forEach((item) => item.click()));
    await sees(page, '10 of 10');
  });
  await inTool(/^Check-ups/, async () => {
    await page.getByRole('checkbox', { name: 'First visit with the midwife' }).click();
    // The tick has to show before the tool is closed, or the check after the birth couldn't tell a
    // lost tick from one never set.
    await page.getByRole('checkbox', { checked: true }).waitFor();
  });
  await inTool(/^Weight/, async () => {
    await page.getByRole('textbox', { name: 'Today’s weight' }).fill('64.5');
    await button('Save').click();
    await sees(page, 'Weight saved');
  });
  await inTool(/^Names/, async () => {
    // Typed without the accent, the name still has to find "Núria".
    await page.getByRole('textbox', { name: 'Search or add a name' }).fill('nuria');
    await page.getByRole('checkbox', { name: 'Like Núria' }).click();
    await page.getByRole('tab', { name: 'Favorites: 1' }).waitFor();
  });

  // Moves the clock to two weeks before the due date: 280 - 14 = 266 days, which is 38 full weeks.
  await phone.visit('/child', '2027-04-14T11:00+02:00');

  // Runs twice, before and after going back to the pregnancy. Comparing the full list of names
  // makes a third child fail the second run.
  async function giveBirth() {
    await page.getByRole('tab', { name: 'Pregnancy' }).click();
    await button('Baby’s here!').click();
    // The favourite fills in the first twin's name; the last name field belongs to the second
    // twin.
    await button('Núria').first().click();
    await page.getByRole('textbox', { name: 'Name' }).last().fill('Pol');
    await button('Save the birth').click();
    await page.getByLabel('Hello, Núria and Pol!').waitFor();
    await button('Get started').click();
    assert.deepEqual(await children(), ['Núria', 'Pol']);
  }

  await giveBirth();
  await page.getByRole('tab', { name: 'Baby' }).click();
  await button(/^My pregnancy/).click();
  await heading('My pregnancy');
  await sees(page, 'Born on April 14, 2027 · at 38 weeks');
  await button(/^Hospital bag.*10/).waitFor();
  await button(/^Weight/)
    .getByText('64.5 kg')
    .waitFor();
  await inTool(/^Check-ups/, () =>
    page.getByRole('checkbox', { name: 'First visit with the midwife', checked: true }).waitFor(),
  );

  await button('Back to the pregnancy').click();
  await button('Yes, go back').click();
  await giveBirth();
  // The saved weight is the one entry of this kind. After two births it must be neither lost nor
  // copied for the other twin.
  assert.equal((await storedEntries(phone, 'pregnancy')).length, 1);
  await phone.close();
});

test('a corrected birth date takes the weeks and the weight along, and Back in the questionnaire is a question back', async () => {
  const phone = await openPhone({ slowToasts: true });
  const { page } = phone;
  const close = () => page.getByRole('button', { name: 'Close', exact: true }).click();
  // Chosen here and not left to the seed, since the key of the celebrations preference contains
  // it.
  const id = randomUUID();
  await firstStart(phone, {
    id,
    name: 'Bean',
    pregnancy: { dueDate: '2026-10-04' },
    // The card of the 37th week would open over the home.
    preferences: { [`celebrations:${id}`]: { keys: ['preg-term-2026-10-04'], achievements: null } },
  });
  await page.getByRole('tab', { name: 'Pregnancy' }).click();
  await press(page, 'Baby’s here!');
  await page.getByRole('textbox', { name: 'Weight' }).fill('3.3');
  await page.getByRole('textbox', { name: 'Name' }).fill('Ona');
  await press(page, 'Save the birth');
  await page.getByRole('button', { name: 'Get started' }).click();

  await page.getByRole('tab', { name: 'Baby' }).click();
  // Presses one after the other, from the details to the calendar's 12th day. The due date is
  // October 4: September 16 is 18 days before it, 262 days or 37 weeks and 3 days, while September
  // 12 makes 258 days, or 36 weeks and 6 days.
  await press(page, 'Baby details', /^Date of birth/, / 12, /, 'Done');
  // Nobody touches this switch: the corrected date alone turns it on, as 258 days is one short of
  // 37 weeks.
  await page.getByRole('switch', { name: 'Born before 37 weeks', checked: true }).waitFor();
  await press(page, 'Save');
  await sees(page, 'Baby details saved');
  await press(page, /^Weight and length/);
  // The weight typed in at the birth has to move to the corrected day.
  await sees(page, 'Last measurement · Sep 12, 2026');
  await close();

  await press(page, /^My pregnancy/);
  await sees(page, 'Born on September 12, 2026 · at 36 weeks');
  await press(page, 'Undo');
  await sees(page, 'Born on September 16, 2026 · at 37 weeks');

  await press(page, /^How are you feeling/, 'Start');
  // Answering leads on to the next question without another press, here from step 2 to step 3.
  await page.getByRole('radio').first().click();
  await page.getByRole('progressbar', { name: 'Step 3 of 12' }).waitFor();
  await page.goBack();
  await page.getByRole('progressbar', { name: 'Step 2 of 12' }).waitFor();
  // Going back keeps the answer that was given.
  await page.getByRole('radio', { checked: true }).waitFor();
  // Unlike Back, Escape leaves the questionnaire altogether, so its Start button can be pressed
  // again.
  await page.keyboard.press('Escape');
  await press(page, 'Start');
  await phone.close();
});
