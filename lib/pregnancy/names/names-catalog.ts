/** Half a megabyte: only the names screen imports this. `tools/names/make.ts` makes the list, from what `CREDITS.md` names. */
import { foldName, initialOf } from './fold-name';
import { NAME_COUNTRIES, type NameCountry, type NameEntry, type NameSex } from './name-filter';
import rows from './names-list.json';

const SEXES: Record<string, NameSex> = { g: 'girl', b: 'boy' };
const RANKED: readonly NameCountry[] = ['es', 'gb', 'us'];
const TOP = 100;

/** A handful of lists serve all names. */
const countryLists = new Map<string, NameCountry[]>();

function countriesOf(codes: string): NameCountry[] {
  const list = countryLists.get(codes) ?? NAME_COUNTRIES.filter((code) => codes.includes(code)).sort();
  countryLists.set(codes, list);
  return list;
}

/** Reads "Olivia|g|ar es gb us|0|0|1": name, sex, countries, and a rank for each of `RANKED`, 0 for none. */
export function entryOf(row: string): NameEntry {
  const [name = '', sex = '', countries = '', ...ranks] = row.split('|');
  return {
    name,
    folded: foldName(name),
    initial: initialOf(name.charAt(0)),
    sex: SEXES[sex] ?? 'unisex',
    countries: countriesOf(countries),
    top: RANKED.filter((_, index) => Number(ranks[index]) >= 1 && Number(ranks[index]) <= TOP),
  };
}

/** By their folded names; of those that fold alike, the one without accents first. */
export const NAMES: readonly NameEntry[] = rows.map(entryOf);

/** Where the last of each folded name stands. */
const INDEX = new Map(NAMES.map(({ folded }, index) => [folded, index]));

/** The entry of that very spelling, since Sofia and Sofía are used in different countries; else one that folds alike. */
export function findName(name: string): NameEntry | undefined {
  const folded = foldName(name);
  const last = INDEX.get(folded) ?? -1;
  const spelled = name.trim().toLowerCase();
  for (let index = last; NAMES[index]?.folded === folded; index--) {
    if (NAMES[index]?.name.toLowerCase() === spelled) return NAMES[index];
  }
  return NAMES[last];
}
