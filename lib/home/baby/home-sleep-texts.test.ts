import type { Entry } from '@/data/entry/entry';
import { setLanguage, t } from '@/i18n/i18n';
import { at, plain, sleepOf } from '@tests/made-entries';

import { sleepTexts } from './home-sleep-texts';

beforeAll(() => setLanguage('en'));

test('the time awake fits the clock, at whatever second the baby woke up', () => {
  const endedAt = new Date(at('09-16 09:00').getTime() + 40_000);
  const sleep: Entry<'sleep'> = { ...sleepOf('09-16 07:00', null), kind: 'sleep', data: {}, endedAt };
  expect(plain(String(sleepTexts(sleep, at('09-16 10:05').getTime(), t).value))).toBe('1 h 5 min');
});
