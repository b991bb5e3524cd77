import type { SqlValue } from '@/platform/database/database-types';
import { randomUUID } from '@/platform/runtime/random-uuid';

/** Every stored time has this one form, so that the database can compare times as text. */
export function timestamp(date: Date = new Date()): string {
  return date.toISOString();
}

export const newId = randomUUID;

/** One `?` for each value, for an IN list. */
export function placeholders(values: readonly unknown[]): string {
  return values.map(() => '?').join(', ');
}

/**
 * The lists of `textOf` as a table with these columns. One statement serves all rows: the diary is locked meanwhile, and
 * a parent may be waiting to log.
 */
export function tableOf(columns: readonly string[]): string {
  return `(SELECT ${columns.map((name, at) => `value ->> ${at} AS ${name}`).join(', ')} FROM json_each(?))`;
}

/** One text: thousands of single values are much longer on their way to the database. */
export function textOf(rows: readonly SqlValue[][]): string {
  return JSON.stringify(rows);
}

export function parseJson(text: string | null): unknown {
  if (!text) return undefined;
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** The texts of a stored list; whatever else it holds is left out. */
export function parseIds(text: string | null): string[] {
  const value = parseJson(text);
  return Array.isArray(value) ? value.filter((id) => typeof id === 'string') : [];
}
