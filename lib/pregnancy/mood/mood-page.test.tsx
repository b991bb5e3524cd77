/*
 * Answers the whole questionnaire in three languages by pressing the words on the screen, then
 * checks the outcome shown. Since answers are found by their text, a translation that ends up
 * beside the wrong points changes the score and fails. Each run also checks that neither the
 * database nor the key-value store was written to.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';

import { i18n } from '@/i18n/i18n';
import { keyValueStore } from '@/platform/database/key-value-store';
import { InApp } from '@tests/in-app';
import { openPregnancy } from '@tests/open-pregnancy';
import { layOutSteps, press } from '@tests/open-screen';

import { MoodPage } from './mood-page';

// Jest hoists this above the imports, so the factory loads the fake by itself and can't use an
// imported name.
jest.mock('expo-router', () => jest.requireActual('@tests/fake-router').fakeRouter);

/** Written out, not taken from the tables: an answer that moves there must fail here. */
const WORDS = [
  {
    language: 'en',
    start: 'Start',
    call: 'Call 024',
    calm: 'Score 0: all calm',
    grave: 'Score 30: ask for help, you will get it',
    hardlyEver: 'Hardly ever',
    best: [
      'As much as I always could',
      'As much as I ever did',
      'No, never',
      'No, not at all',
      'No, not at all',
      'No, I have been coping as well as ever',
      'No, not at all',
      'No, not at all',
      'No, never',
      'Never',
    ],
    worst: [
      'Not at all',
      'Hardly at all',
      'Yes, most of the time',
      'Yes, very often',
      'Yes, quite a lot',
      'Yes, most of the time I haven’t been able to cope at all',
      'Yes, most of the time',
      'Yes, most of the time',
      'Yes, most of the time',
      'Yes, quite often',
    ],
  },
  {
    language: 'es',
    start: 'Empezar',
    call: 'Llamar al 024',
    calm: 'Puntuación 0: todo tranquilo',
    grave: 'Puntuación 30: pide ayuda, la tendrás',
    hardlyEver: 'Casi nunca',
    best: [
      'Tanto como siempre',
      'Tanto como siempre',
      'No, nunca',
      'No, en absoluto',
      'No, en absoluto',
      'No, he podido sobrellevarlas tan bien como siempre',
      'No, en absoluto',
      'No, en absoluto',
      'No, nunca',
      'Nunca',
    ],
    worst: [
      'No, en absoluto',
      'Casi nada',
      'Sí, casi siempre',
      'Sí, muy a menudo',
      'Sí, bastante',
      'Sí, la mayor parte del tiempo no he podido sobrellevarlas',
      'Sí, casi siempre',
      'Sí, casi siempre',
      'Sí, casi siempre',
      'Sí, bastante a menudo',
    ],
  },
  {
    language: 'ca',
    start: 'Comença',
    call: 'Truca al 024',
    calm: 'Puntuació 0: tot tranquil',
    grave: 'Puntuació 30: demana ajuda, la tindràs',
    hardlyEver: 'Gairebé mai',
    best: [
      'Tant com sempre',
      'Tant com sempre',
      'No, mai',
      'No, gens',
      'No, gens',
      'No, hi he fet front tan bé com sempre',
      'No, gens',
      'No, gens',
      'No, mai',
      'Mai',
    ],
    worst: [
      'No, gens',
      'Gairebé gens',
      'Sí, gairebé sempre',
      'Sí, molt sovint',
      'Sí, força',
      'Sí, la major part del temps no hi he pogut fer front',
      'Sí, gairebé sempre',
      'Sí, gairebé sempre',
      'Sí, gairebé sempre',
      'Sí, força sovint',
    ],
  },
];

/**
 * Leaves the outcome on the screen for the test to look at. `words` holds one answer for each
 * question, in the order they are asked.
 */
async function answer(start: string, words: readonly string[]) {
  const { db } = await openPregnancy();
  // Takes down what has been rendered so far, so that the queries find the mood page alone.
  await cleanup();
  await render(
    <InApp db={db}>
      <MoodPage />
    </InApp>,
  );
  await layOutSteps();
  // SQLite's count of rows changed since the connection was opened. It is first read once the page
  // is laid out, so that the writes of the set-up don't count.
  const changes = () => db.first('SELECT total_changes()');
  const before = await changes();
  // The spy outlives a test, so calls left from an earlier one are cleared.
  const remembered = jest.spyOn(keyValueStore, 'set').mockClear();

  await press(start);
  for (const name of words) {
    await fireEvent.press(screen.getByRole('radio', { name }));
    // The fake clock doesn't move by itself: time has to pass here before the next answer is
    // looked for.
    await act(() => jest.advanceTimersByTimeAsync(250));
  }
  expect(await changes()).toEqual(before);
  expect(remembered).not.toHaveBeenCalled();
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

describe.each(WORDS)('the questionnaire in $language', ({ language, start, call, best, worst, ...words }) => {
  // The i18n instance is shared, so each language is set before its own tests.
  beforeAll(() => i18n.changeLanguage(language));

  test('scores the calmest words 0, and stores nothing', async () => {
    await answer(start, best);
    expect(screen.getByText(words.calm)).toBeOnTheScreen();
    expect(screen.queryByRole('button', { name: call })).toBeNull();
  });

  test('scores the gravest words 30, and offers the helpline', async () => {
    // Ten answers of three points each.
    await answer(start, worst);
    expect(screen.getByText(words.grave)).toBeOnTheScreen();
    await press(call);
    expect(Linking.openURL).toHaveBeenLastCalledWith('tel:024');
  });

  test('never says that all is calm after a thought of self-harm', async () => {
    // Nine answers without points and a last one worth 1 make a total of 1. By itself that would
    // be 'low', but epdsOutcome gives no band, since the point is for harm.
    await answer(start, [...best.slice(0, 9), words.hardlyEver]);
    expect(screen.getByRole('button', { name: call })).toBeOnTheScreen();
    // Looks for the calm title as it would read with this total, 'Score 1: all calm' in English;
    // with the 0 left in, it would be absent anyway and prove nothing.
    expect(screen.queryByText(words.calm.replace('0', '1'))).toBeNull();
  });
});
