/*
 * Checks that `formatClock` shows two digits for the hour in Spanish and Catalan even when the
 * formatter gives one, and leaves the English clock with AM alone.
 */
import { i18n } from '@/i18n/i18n';

import { formatClock } from './format-time';

/**
 * Taken before the spy replaces it, or the mock would call itself.
 */
const { DateTimeFormat } = Intl;

// As on a phone, whatever is asked for.
beforeAll(() => {
  jest
    .spyOn(Intl, 'DateTimeFormat')
    .mockImplementation((language, options) => new DateTimeFormat(language, { ...options, hour: 'numeric' }));
});

afterAll(() => jest.restoreAllMocks());

test.each([
  ['es', 9, /^09:05$/],
  ['es', 21, /^21:05$/],
  ['ca', 0, /^00:05$/],
  ['en', 9, /^9:05\sAM$/],
])('the clock in %s at five past %d', async (language, hour, clock) => {
  await i18n.changeLanguage(language);
  expect(formatClock(new Date(2025, 5, 10, hour, 5))).toMatch(clock);
});
