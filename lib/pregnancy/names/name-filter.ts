import { foldName } from './fold-name';

export const NAME_COUNTRIES = ['es', 'ar', 'gb', 'us'] as const;
export const LETTERS = [...'ABCDEFGHIJKLMNÑOPQRSTUVWXYZ'];

const SHORT_LENGTH = 5;

export type NameCountry = (typeof NAME_COUNTRIES)[number];
export type NameSex = 'girl' | 'boy' | 'unisex';

export interface NameEntry {
  name: string;
  /** Kept, since a search goes through all names with every letter that is typed. */
  folded: string;
  initial: string;
  sex: NameSex;
  countries: readonly NameCountry[];
  /** Where it is among the hundred most given. */
  top: readonly NameCountry[];
}

/** What is absent, off or empty doesn't filter. */
export interface NameFilter {
  sex?: NameSex;
  country?: NameCountry;
  /** A search ignores it. */
  letter?: string;
  short?: boolean;
  bilingual?: boolean;
  topOnly?: boolean;
  query?: string;
}

function isShort({ name }: NameEntry): boolean {
  return name.length <= SHORT_LENGTH && !name.includes(' ');
}

function isBilingual({ countries }: NameEntry): boolean {
  const usedIn = (...some: NameCountry[]) => some.some((country) => countries.includes(country));
  return usedIn('es', 'ar') && usedIn('gb', 'us');
}

/** In the order given. The unisex names are among the girls' and among the boys'. */
export function filterNames(entries: readonly NameEntry[], filter: NameFilter): NameEntry[] {
  const { sex, country, letter, short, bilingual, topOnly } = filter;
  const query = foldName(filter.query ?? '');
  return entries.filter(
    (entry) =>
      (query ? entry.folded.includes(query) : !letter || entry.initial === letter) &&
      (!sex || entry.sex === sex || entry.sex === 'unisex') &&
      (!country || entry.countries.includes(country)) &&
      (!short || isShort(entry)) &&
      (!bilingual || isBilingual(entry)) &&
      (!topOnly || entry.top.length > 0),
  );
}
