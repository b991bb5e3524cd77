import type { Country } from '@/settings/countries';

/** What each country offers, by the keys of the texts. */
export const VACCINES = {
  ES: [
    'hexavalent',
    'pneumococcal',
    'menB',
    'menC',
    'menACWY',
    'rotavirus',
    'mmr',
    'varicella',
    'dtpaIpv',
    'rsv',
    'flu',
    'hepA',
  ],
  GB: ['hexavalent', 'rotavirus', 'menB', 'pneumococcal', 'mmrv', 'dtapIpvPreschool', 'flu'],
  MX: ['bcg', 'hepB', 'hexavalent', 'rotavirus', 'pneumococcal', 'mmr', 'hepA', 'dtp', 'flu', 'varicella'],
  AR: [
    'bcg',
    'hepB',
    'pneumococcal',
    'pentavalent',
    'ipv',
    'rotavirus',
    'menACWY',
    'hepA',
    'mmr',
    'varicella',
    'dtp',
    'flu',
  ],
} as const satisfies Record<Country, readonly string[]>;

export type Vaccine = (typeof VACCINES)[Country][number];

/** The vaccines of one day, at an age in months. */
export interface VaccineVisit {
  months: number;
  vaccines: readonly Vaccine[];
}

/** Each country's calendar, youngest first. */
export const VACCINE_SCHEDULE: Readonly<Record<Country, readonly VaccineVisit[]>> = {
  ES: [
    { months: 2, vaccines: ['hexavalent', 'pneumococcal', 'menB', 'rotavirus'] },
    { months: 4, vaccines: ['hexavalent', 'pneumococcal', 'menB', 'menC', 'rotavirus'] },
    { months: 11, vaccines: ['hexavalent', 'pneumococcal'] },
    { months: 12, vaccines: ['mmr', 'menB', 'menC'] },
    { months: 15, vaccines: ['varicella'] },
    { months: 36, vaccines: ['mmr', 'varicella'] },
    { months: 72, vaccines: ['dtpaIpv'] },
  ],
  GB: [
    { months: 2, vaccines: ['hexavalent', 'rotavirus', 'menB'] },
    { months: 3, vaccines: ['hexavalent', 'menB', 'rotavirus'] },
    { months: 4, vaccines: ['hexavalent', 'pneumococcal'] },
    { months: 12, vaccines: ['mmrv', 'pneumococcal', 'menB'] },
    { months: 18, vaccines: ['hexavalent', 'mmrv'] },
    { months: 40, vaccines: ['dtapIpvPreschool'] },
  ],
  MX: [
    { months: 0, vaccines: ['bcg', 'hepB'] },
    { months: 2, vaccines: ['hexavalent', 'rotavirus', 'pneumococcal'] },
    { months: 4, vaccines: ['hexavalent', 'rotavirus', 'pneumococcal'] },
    { months: 6, vaccines: ['hexavalent'] },
    { months: 12, vaccines: ['mmr', 'pneumococcal'] },
    { months: 18, vaccines: ['hexavalent', 'mmr', 'hepA'] },
    { months: 48, vaccines: ['dtp'] },
  ],
  AR: [
    { months: 0, vaccines: ['bcg', 'hepB'] },
    { months: 2, vaccines: ['pneumococcal', 'pentavalent', 'ipv', 'rotavirus'] },
    { months: 3, vaccines: ['menACWY'] },
    { months: 4, vaccines: ['pneumococcal', 'pentavalent', 'ipv', 'rotavirus'] },
    { months: 5, vaccines: ['menACWY'] },
    { months: 6, vaccines: ['pentavalent', 'ipv'] },
    { months: 12, vaccines: ['pneumococcal', 'hepA', 'mmr'] },
    { months: 15, vaccines: ['menACWY', 'varicella', 'pentavalent', 'mmr'] },
    { months: 60, vaccines: ['ipv', 'varicella', 'dtp'] },
  ],
};

/** By which an entry names the visit that it records. */
export function visitKey({ months }: VaccineVisit): string {
  return `vaccines-${months}`;
}

/**
 * What holds a vaccine of the calendar too; not the other way round. The dose of hepatitis B at birth is one of its own:
 * no later combination stands in for it.
 */
export const VACCINE_EQUIVALENTS: Readonly<Partial<Record<Vaccine, readonly Vaccine[]>>> = {
  menC: ['menACWY'],
  mmr: ['mmrv'],
  varicella: ['mmrv'],
  pentavalent: ['hexavalent'],
  ipv: ['hexavalent', 'dtpaIpv', 'dtapIpvPreschool'],
  dtp: ['dtpaIpv', 'dtapIpvPreschool'],
  dtpaIpv: ['dtapIpvPreschool'],
  dtapIpvPreschool: ['dtpaIpv'],
};

/** What given on one day is as good as a combined vaccine. */
export const VACCINE_PARTS: Readonly<Partial<Record<Vaccine, readonly Vaccine[]>>> = {
  hexavalent: ['pentavalent', 'ipv'],
  mmrv: ['mmr', 'varicella'],
};

/** What may stand between the words for one vaccine, but not between two of them: "pentavalente y rotavirus". */
const WITHIN_ONE = String.raw`(?:(?! (?:y|i|and) )[^,;+/&])*`;
/** Those against five types of one of these are called pentavalent too. */
const OF_FIVE_TYPES = '(?:rota|mening|menabc)';

/** How combined vaccines are typed, as `foldText` leaves it: a country that doesn't give them doesn't offer them. */
export const TYPED_VACCINES: Readonly<Partial<Record<Vaccine, RegExp>>> = {
  hexavalent: /\b(hexa|hexyon|vaxelis|sextuple|6[ -]?(in|en)[ -]?1)/,
  pentavalent: new RegExp(
    String.raw`(?<!${OF_FIVE_TYPES}${WITHIN_ONE})\bpentavalent(?!${WITHIN_ONE}${OF_FIVE_TYPES})|\b(quintuple|5[ -]?(in|en)[ -]?1)`,
  ),
  mmrv: /\b(mmrv|srpv|xrpv|proquad|priorix[ -]tetra|(tetra|cuadruple) ?(viral|virica))/,
};

/** The age in months from which a vaccine isn't given any more. */
export const LAST_MONTHS: Readonly<Partial<Record<Vaccine, number>>> = { rotavirus: 8 };

/** Where RSV and flu are planned too, by the season and not by age. */
export const SEASONAL_COUNTRIES: readonly Country[] = ['ES'];

/** October, as `Date` counts. */
export const SEASON_START_MONTH = 9;

/** The flu vaccine is for children from the first age on, and before the second. */
export const FLU_MONTHS = [6, 60] as const;
