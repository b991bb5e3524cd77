/*
 * Walks through the welcome in a browser and then looks at what it has left in the phone's
 * database and preferences. `begin` answers the first question, and `goOn` presses Continue and
 * waits for each heading in turn, so a list of titles checks the order of the steps as well. Each
 * test opens a phone of its own, so no answers pass from one to the next.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { firstStart } from './support/first-start.ts';
import { openPhone, type Phone } from './support/open-phone.ts';
import { storedPreference } from './support/stored.ts';
import { sees, titled } from './support/thumb.ts';
import { begin, goOn } from './support/walk-welcome.ts';

const button = ({ page }: Phone, name: string | RegExp) => page.getByRole('button', { name });
const choose = ({ page }: Phone, name: string) => page.getByRole('radio', { name: titled(name) }).click();
const agree = ({ page }: Phone) => page.getByRole('checkbox', { name: 'I agree to store' }).click();
const stored = (phone: Phone, ...names: string[]) =>
  Promise.all(names.map((name) => storedPreference(phone, name)));

const UNITS = ['units.volume', 'units.weight', 'units.length'];
const PREGNANCY_STEPS = ['Work out the due date', 'About the baby', 'Your data, looked after'];

test('a preterm baby’s answers outlive the app, and double presses count once', async () => {
  const phone = await openPhone({ viewport: { width: 360, height: 640 } });
  await begin(phone, 'My baby is here');
  await goOn(phone, 'What’s their name?');
  // Nothing is clicked here: the step has to put the focus in the field by itself, and keys typed
  // before that would be lost.
  await phone.page.locator('input:focus').waitFor();
  await phone.page.keyboard.type('Nil');
  await phone.page.keyboard.press('Enter');

  await phone.page.getByRole('switch', { name: 'Born before 37 weeks' }).click();
  const weeks = phone.page.getByRole('textbox', { name: 'Weeks of pregnancy at birth' });
  // It comes up at the edge of a small screen, where the 34 that it begins with would go unseen.
  await phone.page.waitForFunction(
    (field) => {
      // `elementFromPoint` gives the topmost element at a point, and null outside the viewport, so
      // this holds only once the field is neither covered nor cut off there. The point is 2 pixels
      // above the lower edge, to be still inside the field.
      const { x, bottom, width } = field!.getBoundingClientRect();
      return document.elementFromPoint(x + width / 2, bottom - 2) === field;
    },
    await weeks.elementHandle(),
  );
  // 40 becomes 36 as soon as the field is left, the last whole week before 37, and one more step
  // up stays there.
  await weeks.fill('40');
  await weeks.blur();
  assert.equal(await weeks.inputValue(), '36');
  await button(phone, /\+1$/).click();
  assert.equal(await weeks.inputValue(), '36');
  await weeks.clear();
  // Key by key the field holds 3 before it holds 32. If it were corrected with every key, as it is
  // on leaving, the 2 would be added to another number.
  await weeks.pressSequentially('32');
  assert.equal(await weeks.inputValue(), '32');

  // If the second press counted, it would skip the next step, and there would be no Boy to choose.
  await button(phone, 'Continue').dblclick();
  await choose(phone, 'Boy');
  await goOn(phone, 'How do they feed now?');
  await phone.page.locator('h1:focus', { hasText: 'How do they feed now?' }).waitFor();
  await choose(phone, 'Bottle');
  await phone.page.getByRole('radio', { name: titled('Bottle'), checked: true }).waitFor();

  await phone.reopen();
  const { page } = phone;
  await page.getByRole('progressbar', { name: 'Step 6 of 7' }).waitFor();
  await page.getByRole('radio', { name: titled('Bottle'), checked: true }).waitFor();
  await goOn(phone, 'Who looks after the baby?');
  await choose(phone, 'Several of us');
  await goOn(phone, 'All set for Nil');
  assert.equal(await page.getByText(/Corrected age/).count(), 0);
  // The family's screen is there only for a moment: it asks for an account first.
  await Promise.all([
    page.waitForURL(`${phone.address}/family`),
    button(phone, 'Go to the diary').dblclick(),
  ]);
  await page.waitForURL(`${phone.address}/auth`);
  await button(phone, 'Close').click();
  await sees(page, 'Your first entry');
  assert.deepEqual(await phone.rows('SELECT name, sex, gestation_weeks AS weeks FROM babies'), [
    { name: 'Nil', sex: 'boy', weeks: 32 },
  ]);
  assert.deepEqual(await stored(phone, ...UNITS), ['oz', 'lb', 'in']);
  assert.deepEqual(await stored(phone, 'feed.defaultMethod', 'welcome.done', 'welcome.draft'), [
    'bottle',
    true,
    null,
  ]);
  await phone.close();
});

test('a baby and a pregnancy are made together, or not at all', async () => {
  const phone = await openPhone({ reducedMotion: 'reduce' });
  const { page } = phone;
  // The failure is meant, and so is the app's line about it.
  await page.evaluate(() => {
    const { error } = console;
    console.error = (...what) => what[0] !== '[save]' && error(...what);
  });
  await begin(phone, 'Both');
  await goOn(phone, 'What’s their name?');
  await page.getByRole('textbox', { name: 'Name' }).fill('Vera');
  await goOn(
    phone,
    'When were they born?',
    'Boy or girl?',
    'How do they feed now?',
    'Who looks after the baby?',
  );
  await goOn(phone, 'Who’s pregnant?');
  await choose(phone, 'My partner');
  await goOn(phone, ...PREGNANCY_STEPS);
  await page.getByRole('button', { name: 'Accept to start', disabled: true }).waitFor();
  await agree(phone);
  await goOn(phone, 'All set for Vera');

  // The trigger lets the baby in and refuses the pregnancy that follows. ABORT by itself takes
  // back just the failing insert, so the table is empty below only if both belong to one
  // transaction that was rolled back.
  await phone.exec(`CREATE TRIGGER refuse BEFORE INSERT ON babies WHEN new.pregnancy IS NOT NULL
                    BEGIN SELECT raise(ABORT, 'refused'); END`);
  await button(phone, 'Go to the diary').click();
  await sees(page, 'Something went wrong. Try again.');
  assert.deepEqual(await phone.rows('SELECT id FROM babies'), []);

  await phone.exec('DROP TRIGGER refuse');
  await button(phone, 'Go to the diary').click();
  await button(phone, 'Start sleep').waitFor();
  // `rowid` follows the order of insertion: the baby comes first and, without a pregnancy, gives
  // null. `date` keeps the day of the consent and drops its time.
  const profiles = await phone.rows<{ id: string; agreed: string | null }>(
    `SELECT id, date(pregnancy ->> 'consentAt') AS agreed FROM babies ORDER BY rowid`,
  );
  assert.deepEqual(
    profiles.map(({ agreed }) => agreed),
    [null, '2026-09-16'],
  );
  const [baby, pregnancy] = profiles.map(({ id }) => id);
  assert.deepEqual(await stored(phone, 'activeBabyId', `pregnancyRole:${pregnancy}`), [baby, 'partner']);
  await phone.close();
});

test('a pregnancy alone needs consent and a date that can be, and sets no units', async () => {
  const phone = await openPhone();
  const { page } = phone;
  await begin(phone, 'A baby on the way');
  await page.getByRole('progressbar', { name: 'Step 2 of 5' }).waitFor();
  await goOn(phone, 'Work out the due date');
  const cycle = page.getByRole('textbox', { name: 'Cycle length' });
  // 50 is over the limit of 45, yet Continue lets it pass: the cycle is judged at the end, and
  // after the consent. So the first press there complains of the consent and the second of the
  // cycle.
  await cycle.fill('50');
  await goOn(phone, ...PREGNANCY_STEPS.slice(1));
  await button(phone, 'Accept to start').click();
  await sees(page, 'To continue, agree to store the pregnancy health data.');

  await agree(phone);
  await button(phone, /^Start$/).click();
  await sees(page, 'Cycles usually last between 21 and 45 days.');
  assert.deepEqual(await phone.rows('SELECT id FROM babies'), []);

  // The refusal has led back to the step with the cycle, from where two presses of Continue reach
  // the end again. The consent still holds and isn't given twice.
  await cycle.fill('30');
  await goOn(phone, ...PREGNANCY_STEPS.slice(1));
  await button(phone, /^Start$/).click();
  await page.getByRole('tab', { name: 'Pregnancy' }).waitFor();
  assert.deepEqual(await phone.rows(`SELECT pregnancy ->> 'cycleDays' AS cycle FROM babies`), [
    { cycle: 30 },
  ]);
  assert.deepEqual(await stored(phone, ...UNITS, 'guide.firstSleep'), [null, null, null, null]);
  await phone.close();
});

test('a draft that is left beside a diary is cleared', async () => {
  const phone = await openPhone();
  await firstStart(phone, { preferences: { 'welcome.draft': { step: 'name', name: 'Vera' } } });
  // Cleared means that null is stored as JSON, the text 'null'. For a missing key `getItem` gives
  // a real null, which wouldn't end the wait.
  await phone.page.waitForFunction(() => localStorage.getItem('pref:welcome.draft') === 'null');
  await phone.close();
});
