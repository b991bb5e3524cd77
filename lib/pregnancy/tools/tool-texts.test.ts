/*
 * Checks, for each language, that texts whose keys are put together in code exist and that none is
 * left without a use. Whole sorted lists are compared, so a text too many fails as surely as one
 * too few.
 */
import { i18n } from '@/i18n/i18n';
import { LANGUAGES } from '@/i18n/tables-types';

import { BIRTH_PLAN } from '../birth-plan/birth-plan';
import { PARTNER_TOPICS } from '../partner/partner-topics';
import { SYMPTOM_GROUPS, SYMPTOMS } from '../symptoms/symptoms';

/** The compiler finds a text for every key of the other tables. These are asked for by code. */
describe.each(LANGUAGES)('in %s', (language) => {
  const keysUnder = (path: string) => Object.keys(i18n.getResource(language, 'translation', path)).sort();

  test('the birth plan’s options and their texts are the same', () => {
    for (const { key, options } of BIRTH_PLAN.flatMap(({ questions }) => [...questions])) {
      expect(keysUnder(`pregnancy.birthPlan.q.${key}.options`)).toEqual([...options].sort());
    }
  });

  test('every tip for the partner has a text, and no text is left over', () => {
    for (const { key, tips } of PARTNER_TOPICS) {
      const numbered = tips.map((_, index) => `t${index + 1}`);
      // In sorted order "t1" comes before "title", which is why the numbered tips stand between.
      // This holds up to nine tips, as "t10" would sort before "t2".
      expect(keysUnder(`pregnancy.partner.${key}`)).toEqual(['short', ...numbered, 'title']);
    }
  });

  test('every symptom has a text and lies in one group', () => {
    const texts = keysUnder('pregnancy.symptoms.items');
    expect([...SYMPTOMS].sort()).toEqual(texts);
    // A symptom in two groups would appear twice here, and one in no group would be missing.
    expect(SYMPTOM_GROUPS.flatMap(({ symptoms }) => symptoms).sort()).toEqual(texts);
  });
});
