import { ca } from './ca/table';
import { en } from './en/table';
import { es } from './es/table';
import type { Language, Table } from './tables-types';

/** On the phone they are in the program anyway, and its background task can't wait for texts. */
export const TABLES_AT_HAND: Record<Language, Table> = { es, en, ca };

export async function loadTable(language: Language): Promise<Table> {
  return TABLES_AT_HAND[language];
}
