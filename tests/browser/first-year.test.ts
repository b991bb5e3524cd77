/**
 * Ana and Pau, from the eighth week to Vera's first banana, all through the screens.
 *
 * The story lies in the past, on fixed days: the real date never reaches a screen. The server keeps the real time,
 * which it only compares with its own stamps, and by the phones' clocks none of its tokens or invitations has run out.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { zipOf } from '../support/export-files.ts';
import {
  activateAccount,
  askForAccount,
  createFamily,
  field,
  holdings,
  logDiaperWithPhoto,
  openFamilyPhone,
  press,
  seeDiaperWithPhoto,
} from './support/family-phone.ts';
import { stopStepping } from './support/last-step.ts';
import { chooseExport, saveExport } from './support/month-card.ts';
import type { Phone } from './support/open-phone.ts';
import type { Time } from './support/phone-clock.ts';
import { watchPrinting } from './support/printer.ts';
import { readPicture } from './support/read-picture.ts';
import { sameDiary } from './support/same-diary.ts';
import { plainPhoto } from './support/seed-photos.ts';
import { HOUR, MINUTE } from './support/seed.ts';
import { startBackend } from './support/start-backend.ts';
import { chooseFile, sees } from './support/thumb.ts';
import { begin, goOn } from './support/walk-welcome.ts';

/**
 * The backend and both phones are made once for the module, and the steps below work on them
 * directly.
 */
const backend = await startBackend();
after(() => backend.stop());

// In Spain, whose health calendar has check-ups.
const options = {
  now: '2024-06-26T18:00+02:00',
  locale: 'en-ES',
  celebrated: false,
  reducedMotion: 'reduce',
} as const;
const [ana, pau] = await Promise.all([openFamilyPhone(backend, options), openFamilyPhone(backend, options)]);
/**
 * The results come in the order Ana, Pau, whichever phone is done first.
 */
const both = (act: (phone: Phone) => Promise<unknown>) => Promise.all([ana, pau].map(act));

/**
 * For a name given as a string the whole label must match. Playwright ignores “exact” for a
 * pattern, so the patterns below carry their own anchors where they need them.
 */
const button = ({ page }: Phone, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const heading = ({ page }: Phone, name: string) => page.getByRole('heading', { name, exact: true });
const textbox = ({ page }: Phone, name: string) => page.getByRole('textbox', { name, exact: true });
const openTab = ({ page }: Phone, name: string) => page.getByRole('tab', { name, exact: true }).click();

/** Both clocks at once: of two changes to a row, the one with the later time stays. */
const setClocks = (time: Time) => both((phone) => phone.setNow(time));

/** With the apps open. */
const letPass = (span: number) => setClocks(new Date(ana.now().getTime() + span));

test('two parents keep one diary, from the pregnancy to the first food and the report', async () => {
  // Each step builds on the diary and the open screens that the one before left behind, so none
  // can be moved or run alone.
  await anaExpectsABaby();
  await pauJoins(await anaInvites());

  await openAgainOn('2025-01-31T03:00+01:00');
  await theyTimeAContraction();
  await letPass(8 * HOUR);
  await veraIsBorn();
  await letPass(HOUR);
  await anaFeedsHer();
  await eachEndsTheSleepThatTheOtherBegan();
  await eachSeesThePhotoThatTheOtherTook();

  // February has no 31st.
  await openAgainOn('2025-02-28T11:00+01:00');
  // Vera was born on January 31, so her first month is complete on the last day of February.
  await bothAreShownTheFirstMonth();
  await pauAddsTheMonthsPhoto();
  await anaSavesTheCardWithIt();

  // By now it is summer time.
  await openAgainOn('2025-08-01T10:00+02:00');
  await pauTakesHerToTheCheckUp();

  await openAgainOn('2025-08-04T13:00+02:00');
  await anaGivesHerBanana();
  await pauImportsTheNurserysFile();
  await anaPrintsTheReport();

  await bothHoldTheWholeStory();
  await both((phone) => phone.close());
});

async function anaExpectsABaby() {
  await begin(ana, 'A baby on the way');
  // The last period is offered as eight weeks ago.
  await goOn(ana, 'Work out the due date');
  // Eight weeks before June 26 is May 1, and 280 days after that is February 5.
  await sees(ana.page, 'February 5, 2025');
  await goOn(ana, 'About the baby');
  await field(ana, 'Name, if there is one').fill('Bean');
  await goOn(ana, 'Your data, looked after');
  await ana.page.getByRole('checkbox', { name: 'I agree to store' }).click();
  await press(ana, 'Start');
  // 280 days less the 56 that have passed.
  await sees(ana.page, '224 days to go');
}

/** Gives the code. */
async function anaInvites(): Promise<string> {
  await openTab(ana, 'Settings');
  // A pattern, because the button's label may go on after these words.
  await button(ana, /^Share with your family/).click();
  await signUp(ana, 'ana@example.com');
  await createFamily(ana, 'Ana');
  await press(ana, 'Show a QR code');
  return ana.page.getByText(/^[A-Z\d]{8}$/).innerText();
}

async function pauJoins(code: string) {
  await pau.visit(`/invitar/${code}`);
  await signUp(pau, 'pau@example.com');
  await field(pau, 'Your name').fill('Pau');
  // No code is typed: the one from the link has to be in the form still, after the whole sign-up.
  await press(pau, 'Join');
  await button(ana, 'Options for Pau').waitFor();
  // Waits for the diary to be the same on both phones before Pau leaves the family screen for his
  // home.
  await sameDiary(ana, pau);
  await press(pau, 'Close');
  await sees(pau.page, '224 days to go');
}

async function theyTimeAContraction() {
  // Both have the screen open beforehand, so the start and the end must show up on a screen
  // already in use.
  await both((phone) => press(phone, 'Contractions'));
  await press(ana, 'Contraction starts');
  await button(pau, 'It’s over').waitFor();
  // Both clocks move between the start on one phone and the end on the other, which gives the
  // contraction its length of a minute.
  await letPass(MINUTE);
  await press(pau, 'It’s over');
  await button(ana, 'Contraction starts').waitFor();
  await both((phone) => press(phone, 'Close'));
}

async function veraIsBorn() {
  await openTab(ana, 'Pregnancy');
  await press(ana, 'Baby’s here!');
  // January 31 is five days before the due date: 275 of 280 days, which is 39 weeks and two days.
  await sees(ana.page, 'Born at 39 weeks');
  // Filling replaces whatever the field holds, so nothing of “Bean” can remain.
  await textbox(ana, 'Name').fill('Vera');
  await openTab(ana, 'Girl');
  await textbox(ana, 'Birth weight').fill('3.25');
  await press(ana, 'Save the birth');
  await heading(ana, 'Hello, Vera!').waitFor();
  await press(ana, 'Get started');
  // Pau's home becomes the baby's while he looks at it.
  await both((phone) => button(phone, /3\.25\skg$/).waitFor());
}

async function anaFeedsHer() {
  await button(ana, /No feeds yet/).click();
  await press(ana, 'Start on the left side');
  // The running feed must be on Pau's phone before the clocks move on; then the finished one must
  // be on both.
  await button(pau, /^Feeding\s· Left/).waitFor();
  await letPass(15 * MINUTE);
  await press(ana, 'Finish feed');
  await both((phone) => button(phone, /^Last feed.*Last side: Left/).waitFor());
}

async function eachEndsTheSleepThatTheOtherBegan() {
  // The second round swaps the roles, so that each phone both begins a sleep and ends one that
  // came from the other.
  for (const [one, other] of [
    [ana, pau],
    [pau, ana],
  ] as const) {
    await press(one, 'Start sleep');
    await press(one, 'Save');
    await button(other, 'Woke up').waitFor();
    await letPass(HOUR);
    await press(other, 'Woke up');
    await press(other, 'Save');
    // The next round begins only when both homes know that the sleep is over. Otherwise the next
    // one could be started on a phone that still shows the last as running.
    await both((phone) => button(phone, 'Start sleep').waitFor());
  }
}

async function eachSeesThePhotoThatTheOtherTook() {
  await logDiaperWithPhoto(ana);
  // Opening the photo makes sense only after the diaper has come over to Pau's phone.
  await sameDiary(ana, pau);
  await seeDiaperWithPhoto(pau);

  await press(pau, 'Feed');
  await press(pau, 'Bottle');
  await press(pau, '60 mL');
  await pickPhoto(pau, 'blue');
  // This button shows that the form has taken the photo in; saving sooner could leave it out.
  await button(pau, 'Remove photo').waitFor();
  await press(pau, 'Save');
  const bottle = button(ana, /Saved by Pau.*Bottle\s· 60\smL/);
  await bottle.waitFor();
  await sameDiary(ana, pau);
  await bottle.click();
  // Decoding fails if the file is missing or broken, whereas an img element would be found in the
  // page either way.
  await ana.page.locator('img[alt="Photo"]').evaluate((photo: HTMLImageElement) => photo.decode());
}

async function bothAreShownTheFirstMonth() {
  await both(async (phone) => {
    await heading(phone, 'One month with Vera').waitFor();
    // The two are Ana's breast feed and Pau's bottle, both from the day of the birth.
    await phone.page.getByRole('img', { name: '2 feeds' }).waitFor();
  });
}

async function pauAddsTheMonthsPhoto() {
  await press(pau, 'Close');
  await openTab(pau, 'Baby');
  await button(pau, /^Monthly photos/).click();
  await press(pau, 'Add the 1-month photo');
  // A color that the bottle's photo doesn't have, so the card saved later can't pass with the
  // wrong picture.
  await pickPhoto(pau, 'lime');
  await button(pau, '1 month').waitFor();
  await sameDiary(ana, pau);
}

async function anaSavesTheCardWithIt() {
  // Ana's card is still open from the start of the day. The month's photo came in meanwhile from
  // Pau's phone, and she chooses it without having picked a file herself.
  await press(ana, 'Edit');
  await press(ana, 'Done');
  await press(ana, 'Photo');
  await ana.page.getByRole('radio', { name: 'This month' }).click();
  await press(ana, 'Done');
  await chooseExport(ana.page);
  const { content } = await saveExport(ana.page);
  // Reads colors back out of the exported file itself. One spot must be Pau's lime, and the other
  // no color that the reader knows.
  assert.deepEqual(await readPicture(ana.page, content, [0.05, 0.5], 0.27), {
    size: [1440, 2560],
    colors: [undefined, 'lime'],
  });
}

async function pauTakesHerToTheCheckUp() {
  await openTab(pau, 'Baby');
  await button(pau, /^Check-ups and vaccines/).click();
  await pau.page.getByRole('checkbox', { name: '6 months check-up', exact: true }).click();
  // It was due yesterday, and so the day is asked for, beginning with today.
  await press(pau, 'Save');
  // The day was saved as it was offered, so it must be that of the phone's clock and not of the
  // server's.
  await sees(pau.page, 'Done on Aug 1, 2025');
  await press(pau, 'Close');
  await button(pau, /^Weight and length/).click();
  await press(pau, 'Add measurement');
  await textbox(pau, 'Weight').fill('7.3');
  await press(pau, 'Save');

  await openTab(ana, 'Baby');
  // The weight was entered by Pau. The number after the P is left open, as only its presence
  // matters here.
  await button(ana, /^Weight and length, 7\.3\skg\s·\sP\d+$/).waitFor();
}

async function anaGivesHerBanana() {
  // Pau has the tab open too, before anything is eaten, so his picture of the fruit must change
  // while he looks at it.
  await both((phone) => openTab(phone, 'Food'));
  await ana.page
    .getByRole('group', { name: 'To try now' })
    .getByRole('button', { name: /^Banana,/ })
    .click();
  await press(ana, 'Add to a meal');
  await sees(ana.page, 'All good for their age.');
  await press(ana, 'Confirm and log');
  await both(({ page }) => page.getByRole('img', { name: 'Fruit: 1 tried' }).waitFor());
}

async function pauImportsTheNurserysFile() {
  // Four data rows in three files: two sleeps, a diaper and a bottle, which is the number that the
  // import button must name. The dates have the month first, and all of them lie before the
  // clock's August 4.
  const buffer = zipOf({
    'Vera_sleep.csv': 'Time,Duration (min)\n7/30/25 13:00,90\n7/31/25 13:00,60',
    'Vera_diaper.csv': 'Time,Status\n7/31/25 11:00,Wet',
    'Vera_formula.csv': 'Time,Amount (ml),Note\n7/31/25 12:00,180,Held the bottle herself',
  });
  await openTab(pau, 'Settings');
  await button(pau, /^Import from another app/).click();
  await chooseFile(pau.page, 'Choose file', { name: 'nursery.zip', mimeType: 'application/zip', buffer });
  await press(pau, 'Import 4 entries to Vera');
  await sees(pau.page, '4 entries imported');
  await sameDiary(ana, pau);
}

async function anaPrintsTheReport() {
  await openTab(ana, 'Baby');
  await button(ana, /^Health report/).click();
  // The note came with the nursery's file. Seeing it means that the report has been filled before
  // it is printed.
  await sees(ana.page, 'Held the bottle herself');
  // The watch is set before the press, or the printing could be over before anyone looked.
  const printed = await watchPrinting(ana.page);
  await press(ana, 'Print');
  const paper = await (await printed('Vera’s summary')).locator('body').innerText();
  // Six months from January 31 end on July 31, and August 4 is four days later. The other lines
  // come from the check-up, the weighing and the import.
  for (const line of [
    /6\smonths and 4\sdays/,
    /7\.3\skg\s· P\d+/,
    /6 months check-up/,
    /Held the bottle herself/,
  ]) {
    assert.match(paper, line);
  }
}

async function bothHoldTheWholeStory() {
  await sameDiary(ana, pau);
  // Removed entries stay in the table with a time in deleted_at, so they are left out of the
  // count.
  const kinds = await pau.rows<{ kind: string; count: number }>(
    'SELECT kind, count(*) AS count FROM entries WHERE deleted_at IS NULL GROUP BY kind',
  );
  // Growth is the birth weight and the later 7.3 kg. Two of the sleeps and one of the diapers are
  // the nursery's. The feeds are the breast, Pau's bottle, the nursery's bottle and the banana.
  // The contraction has no kind of its own here.
  assert.deepEqual(Object.fromEntries(kinds.map(({ kind, count }) => [kind, count])), {
    pregnancy: 1,
    growth: 2,
    sleep: 4,
    feed: 4,
    diaper: 2,
    firsts: 1,
    health: 1,
  });
  // The 15 entries are the sum of the kinds above. The photos are those of the diaper, the bottle
  // and the first month, and each phone must hold all three files, whoever took them.
  const whole = { babies: 1, entries: 15, photos: 3, awaitedFiles: 0, files: 3 };
  assert.deepEqual(await both(holdings), [whole, whole]);
}

/** The apps are shut in between: a home that saw the new day would show its card, and then count it as seen. */
async function openAgainOn(time: Time) {
  // Nothing may be under way when the pages are shut, or it would be sent at the new time, if at
  // all.
  await sameDiary(ana, pau);
  // The blank page unloads the app, so the clocks move while no screen is there to notice. The
  // visit then starts it on the new day.
  await both(({ page }) => stopStepping(page).then(() => page.goto('about:blank')));
  await setClocks(time);
  await both((phone) => phone.visit('/'));
}

async function signUp(phone: Phone, email: string) {
  // Unlike the family tests, this one asks for the account and activates it at once, with no press
  // in between.
  await askForAccount(phone, email);
  await activateAccount(phone, backend, email);
}

async function pickPhoto(phone: Phone, color: string) {
  // The picture is one plain color made for the test, so it can be told from the others by that
  // color.
  const buffer = await plainPhoto(phone, color);
  await chooseFile(phone.page, 'Gallery', { name: 'photo.jpg', mimeType: 'image/jpeg', buffer });
}
