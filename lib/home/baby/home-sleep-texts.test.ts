/*
 * Checks the texts for a baby who is awake, first shortly after a sleep and then days later.
 * Formatted values go through `plain` before they are compared.
 */
import type { Entry } from '@/data/entry/entry';
import { setLanguage, t } from '@/i18n/i18n';
import { at, plain, sleepOf } from '@tests/made-entries';

import { sleepTexts } from './home-sleep-texts';

// The expected labels are English, so the language has to be set before the first test.
beforeAll(() => setLanguage('en'));

test('the time awake fits the clock, at whatever second the baby woke up', () => {
  // Woken at 9:00:40, the baby has been up for 64 min 20 s at 10:05, yet the clock shows 65
  // minutes apart.
  const endedAt = new Date(at('09-16 09:00').getTime() + 40_000);
  const sleep: Entry<'sleep'> = { ...sleepOf('09-16 07:00', null), kind: 'sleep', data: {}, endedAt };
  expect(plain(String(sleepTexts(sleep, at('09-16 10:05').getTime(), t).value))).toBe('1 h 5 min');
});

test('after longer than a baby is awake, it says when the last sleep was over', () => {
  const sleep: Entry<'sleep'> = { ...sleepOf('09-16 07:00', '09-16 09:00'), kind: 'sleep', data: {} };
  const texts = (now: string) => sleepTexts(sleep, at(now).getTime(), t);
  // Twelve hours after waking still counts as awake; the 49 hours below don't.
  expect(texts('09-16 21:00')).toMatchObject({ label: 'Awake' });
  const { label, value, caption } = texts('09-18 10:00');
  expect([label, value, plain(String(caption))]).toEqual(['Woke up', '2 days ago', 'Wed, Sep 16 · 9:00 AM']);
});
