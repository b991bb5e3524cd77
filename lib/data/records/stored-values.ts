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
