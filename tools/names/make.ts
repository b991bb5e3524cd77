/**
 * Makes the catalogue of given names: `node --import ./tools/typescript.mjs tools/names/make.ts [folder]`. Needs Debian's
 * `apt-get`, `unzip` and 140 MB from the network; with a folder the sources stay there for the next run. Whoever changes
 * a source or its year also changes `lib/pregnancy/names/CREDITS.md`, the README and the text `pregnancy.names.source`.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';

import { foldName } from '@/pregnancy/names/fold-name';

import {
  type BySex,
  fetchSources,
  readPhpList,
  readPythonList,
  readSpanishList,
  readUsBirths,
  type SexCode,
  type UsBirths,
} from './sources.ts';
import { SPELLINGS } from './spellings.ts';

const TARGET = join(import.meta.dirname, '../../lib/pregnancy/names/names-list.json');
const SEXES = ['g', 'b'] as const;

/** A rarer name of the United States is taken only when another country has it too. */
const LEAST_US_BIRTHS = 10;
/** Fewer say nothing against another country's word on the sex: five American girls don't make Jordi a name for both. */
const TELLING_US_BIRTHS = 100;
/** A name is for a sex that has this share of its births, or that has it at most so many times further down its list. */
const LEAST_SHARE = 0.2;
const FURTHEST_DOWN = 2.5;
/** What was written on a form in place of a name. */
const NO_NAMES = new Set([
  'baby',
  'babyboy',
  'babygirl',
  'infant',
  'noname',
  'notnamed',
  'unknown',
  'unnamed',
]);
/** The sources' double names have lost their particles ("maria sagrario"), and would crowd out all others. */
const ONE_WORD = /^\p{L}+(-\p{L}+)*$/u;

interface Use {
  name: string;
  sex: SexCode;
  country: 'ar' | 'es' | 'gb' | 'us';
  rank?: number;
  /** Too rare there to tell of its sex. */
  rare?: boolean;
}

const capitalised = (name: string) => name.charAt(0).toUpperCase() + name.slice(1);

function usesOf(country: Use['country'], list: BySex): Use[] {
  return SEXES.flatMap((sex) => list[sex].map((name) => ({ name: capitalised(name), sex, country })));
}

/** Gives a use once for each of its spellings: those written by hand, else the one that some list has accents on. */
function speller(lists: Use[]): (use: Use) => Use[] {
  const keyOf = (sex: SexCode, name: string) => `${sex} ${foldName(name)}`;
  const known = new Map<string, string[]>();
  for (const { sex, name } of lists) {
    if (foldName(name) !== name.toLowerCase()) known.set(keyOf(sex, name), [name]);
  }
  for (const sex of SEXES) {
    for (const group of SPELLINGS[sex].trim().split(/\s+/)) {
      const names = group.split('/');
      known.set(keyOf(sex, names[0]!), names);
    }
  }
  return (use) => (known.get(keyOf(use.sex, use.name)) ?? [use.name]).map((name) => ({ ...use, name }));
}

/** Without the sex that has a name only by exception. The list tells no counts, only an order. */
function usualInSpain(list: BySex, spell: (use: Use) => Use[]): Use[] {
  const placed = usesOf('es', list).flatMap((use, index) => {
    const place = 1 + index - (use.sex === 'b' ? list.g.length : 0);
    return spell(use).map((spelled) => ({ ...spelled, place }));
  });
  return [...Map.groupBy(placed, ({ name }) => name).values()].flatMap((uses) => {
    const best = Math.min(...uses.map(({ place }) => place));
    return uses.filter(({ place }) => place <= best * FURTHEST_DOWN);
  });
}

function usualInUs(births: UsBirths[], elsewhere: Set<string>): Use[] {
  return [...Map.groupBy(births, ({ name }) => name)].flatMap(([lower, counts]) => {
    const name = capitalised(lower);
    const total = counts.reduce((sum, count) => sum + count.births, 0);
    if (NO_NAMES.has(lower) || (total < LEAST_US_BIRTHS && !elsewhere.has(name))) return [];
    const rare = total < TELLING_US_BIRTHS && elsewhere.has(name);
    return counts
      .filter((count) => count.births >= total * LEAST_SHARE)
      .map(({ sex, rank }): Use => ({ name, sex, country: 'us', rank, rare }));
  });
}

function readUses(folder: string): Use[] {
  const spain = [readPhpList, readPythonList].flatMap((read) => usesOf('es', read(folder, 'es_ES')));
  const britain = [readPhpList, readPythonList].flatMap((read) => usesOf('gb', read(folder, 'en_GB')));
  const argentina = usesOf('ar', readPhpList(folder, 'es_AR'));
  const spell = speller([...spain, ...argentina]);
  const others = [
    ...spain.flatMap(spell),
    ...usualInSpain(readSpanishList(folder), spell),
    ...argentina.flatMap((use) => spell(use).slice(0, 1)),
    ...britain,
  ].filter(({ name }) => ONE_WORD.test(name));
  return [...others, ...usualInUs(readUsBirths(folder), new Set(others.map(({ name }) => name)))];
}

/** Where the countries disagree on the sex, the name is for both. Only the United States' list has published ranks. */
function rowOf(name: string, uses: Use[]): string {
  const [sex, other] = new Set(uses.filter((use) => !use.rare).map((use) => use.sex));
  const countries = [...new Set(uses.map(({ country }) => country))].sort().join(' ');
  const ranks = uses.flatMap(({ rank }) => rank ?? []);
  return [name, other ? 'u' : sex, countries, 0, 0, ranks.length > 0 ? Math.min(...ranks) : 0].join('|');
}

const byCodes = (a: string, b: string) => Number(a > b) - Number(a < b);

const kept = process.argv[2];
const folder = kept ? resolve(kept) : mkdtempSync(join(tmpdir(), 'names-'));
try {
  fetchSources(folder);
  const rows = [...Map.groupBy(readUses(folder), ({ name }) => name)]
    .sort(([a], [b]) => byCodes(foldName(a), foldName(b)) || byCodes(a, b))
    .map(([name, uses]) => rowOf(name, uses));
  writeFileSync(TARGET, `${JSON.stringify(rows, null, 2)}\n`);
  process.stdout.write(`${rows.length} names\n`);
} finally {
  if (!kept) rmSync(folder, { recursive: true });
}
