import type { Language, Table } from './tables-types';

/** A browser fetches no more than the language that it shows. */
export const TABLES_AT_HAND: Partial<Record<Language, Table>> = {};

const LOADERS: Record<Language, () => Promise<Table>> = {
  es: async () => (await import('./es/table')).es,
  en: async () => (await import('./en/table')).en,
  ca: async () => (await import('./ca/table')).ca,
};

export function loadTable(language: Language): Promise<Table> {
  return LOADERS[language]();
}
