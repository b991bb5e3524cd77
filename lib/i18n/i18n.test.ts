/*
 * Checks how a stored choice and the phone's languages decide which texts are shown, with no table
 * loaded beforehand. The tests share one i18n instance and run in order, so tables fetched by one
 * are still there in the next.
 */
import { getLocales } from 'expo-localization';

import { readPreference, writePreference } from '@/data/diary/preferences';

import { i18n, restoreLanguage, setLanguage, t } from './i18n';
import { loadTable } from './tables';
import type { Language } from './tables-types';

// i18n.ts asks for the phone's language while it loads, before a test has set one, so the mock
// needs an answer from the start.
jest.mock('expo-localization', () => ({ getLocales: jest.fn(() => []) }));
// As in a browser, where every table has to be fetched.
jest.mock('./tables', () => ({
  TABLES_AT_HAND: {},
  loadTable: jest.fn(jest.requireActual('./tables').loadTable),
}));

/**
 * The answer stays until the next call. A null stands for a locale without a language code.
 */
function setPhoneTo(...codes: (string | null)[]) {
  (getLocales as jest.Mock).mockReturnValue(codes.map((languageCode) => ({ languageCode })));
}

// Only the phone's first language counts: German before English gives Spanish, the default, and
// not English.
test.each([
  { stored: 'system', phone: ['en', 'ca'], save: 'Save' },
  { stored: 'system', phone: ['de', 'en'], save: 'Guardar' },
  { stored: 'system', phone: [null], save: 'Guardar' },
  { stored: 'system', phone: [], save: 'Guardar' },
  { stored: 'ca', phone: ['en'], save: 'Desa' },
])('with $stored chosen on a phone set to $phone, the app says $save', async ({ stored, phone, save }) => {
  setPhoneTo(...phone);
  await writePreference('language', stored);

  expect(await restoreLanguage()).toBe(stored);
  expect(t('common.save')).toBe(save);
});

test('a choice holds at once, and "system" is stored as such', async () => {
  setPhoneTo('en');
  await setLanguage('ca');
  expect(i18n.language).toBe('ca');

  // The choice resolves to English at once, but the word itself is stored, so a later start asks
  // the phone again.
  await setLanguage('system');
  expect(i18n.language).toBe('en');
  expect(await readPreference('language', 'none')).toBe('system');
});

test('a language that arrives late does not replace the one chosen after it', async () => {
  // Earlier tests have loaded Catalan. With its table still there, loadTable would not be called
  // and the late arrival could not be played out.
  i18n.removeResourceBundle('ca', 'translation');
  // Spanish is chosen and applied while Catalan is still loading. The outer call then adds its
  // table, but finds that another language is wanted and leaves it at that.
  jest.mocked(loadTable).mockImplementationOnce(async (language: Language) => {
    await setLanguage('es');
    return jest.requireActual('./tables').loadTable(language);
  });

  await setLanguage('ca');

  expect(t('common.save')).toBe('Guardar');
});

test('a key without a text does not compile, and would show as it is', () => {
  // @ts-expect-error: misspelt.
  expect(t('feed.lefft')).toBe('feed.lefft');
  // @ts-expect-error: one of the codes has no text.
  expect((['middle', 'left'] as const).map((side) => t(`feed.${side}`))).toContain('feed.middle');
});
