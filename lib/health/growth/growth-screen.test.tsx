/*
 * Opens the growth screen on a diary with one weight of 6000 g and checks what it says about the
 * percentile. The cases differ in sex and age alone, and each must lead to exactly one of three
 * texts.
 */
import { screen } from '@testing-library/react-native';

import { updateBaby } from '@/data/records/babies';
import type { Sex } from '@/data/records/baby';
import { createEntry } from '@/data/records/entries';
import { addDays } from '@/data/time/dates';
import { openDiary } from '@tests/open-diary';
import { openScreen } from '@tests/open-screen';

import GrowthScreen from '../../../routes/growth';

// Jest lifts this call above the imports, so the factory has to fetch its module itself.
jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);

// 6 * 366 days are past the 60 months that the standards cover.
test.each<[string, Sex | null, number, RegExp[]]>([
  ['a girl', 'girl', 100, [/^P\d+ · WHO$/]],
  ['a girl of six years', 'girl', 6 * 366, [/^No percentile/]],
  ['a baby without a sex', null, 100, [/^The WHO charts differ/]],
])('the latest weight of %s has its percentile, or the reason why not', async (_, sex, days, expected) => {
  const { db, baby, babyId } = await openDiary();
  const at = new Date();
  await updateBaby(db, { ...baby, sex, birthDate: addDays(at, -days) });
  await createEntry(db, { babyId, kind: 'growth', startedAt: at, endedAt: at, data: { weightG: 6000 } });
  await openScreen(db, GrowthScreen);
  await screen.findAllByText('6 kg');
  // Collects each of the three texts that is on the screen, so a second one next to the right one
  // fails too.
  const said = [/^P\d+ · WHO$/, /^No percentile/, /^The WHO charts differ/].filter((text) =>
    screen.queryByText(text),
  );
  expect(said).toEqual(expected);
});
