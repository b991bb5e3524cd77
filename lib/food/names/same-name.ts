import { foldText } from '@/data/values/fold-text';

import { remembering } from './remembering';

/** How the three languages end a plural, and what stands there in the singular. Accents are gone: "melons" is "melo". */
const PLURALS: readonly (readonly [plural: RegExp, singular: string])[] = [
  [/s$/, ''],
  [/es$/, ''],
  [/os$/, ''],
  [/ns$/, ''],
  [/es$/, 'a'],
  [/ies$/, 'y'],
  [/ces$/, 'z'],
  [/ques$/, 'ca'],
  [/gues$/, 'ga'],
  [/ges$/, 'ja'],
];
/** A shorter word that ends in "s" is none that a plural would be made of. */
const SHORTEST_PLURAL = 3;

/** A name in words, each in the forms under which it may be the same as another. */
export type Words = readonly (readonly string[])[];

export const wordsOf = remembering((name): Words => {
  const parts = foldText(name)
    .replaceAll('·', '')
    .split(/[\s,;.!'-]+/);
  return parts.filter(Boolean).map(formsOf);
});

function formsOf(word: string): string[] {
  if (word.length < SHORTEST_PLURAL) return [word];
  const singulars = PLURALS.flatMap(([plural, singular]) =>
    plural.test(word) ? word.replace(plural, singular) : [],
  );
  return [word, ...singulars.filter((form) => form.length > 1)];
}

/** Whether two words are one, in the singular or the plural. */
export function isSameWord(a: readonly string[], b: readonly string[]): boolean {
  return a.some((form) => b.includes(form));
}

/** A name without words is none. */
export function isSameName(a: Words, b: Words): boolean {
  return a.length > 0 && a.length === b.length && a.every((word, index) => isSameWord(word, b[index] ?? []));
}
