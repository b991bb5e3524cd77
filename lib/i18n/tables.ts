import { ca } from './ca/table';
import { en } from './en/table';
import { es } from './es/table';
import type { Language, Table } from './tables-types';

/**
 * On the phone they are in the program anyway, and its background task can't wait for texts. Each is only read once it is
 * asked for.
 */
export const TABLES_AT_HAND: Record<Language, Table> = {
  get es() {
    return es;
  },
  get en() {
    return en;
  },
  get ca() {
    return ca;
  },
};

export async function loadTable(language: Language): Promise<Table> {
  return TABLES_AT_HAND[language];
}
