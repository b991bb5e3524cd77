import { isRecord } from '@/data/records/stored-values';

/** Text for what a form holds: dates and maps come back as such. */
export function toKeptJson(value: unknown): string {
  return JSON.stringify(value, function (this: Record<string, unknown>, name, plain: unknown) {
    // A date has made a text of itself by now.
    const own = this[name];
    if (own instanceof Date) return { $date: own.getTime() };
    return own instanceof Map ? { $map: [...own] } : plain;
  });
}

export function fromKeptJson(text: string): unknown {
  return JSON.parse(text, (_name, value: unknown) => {
    if (!isRecord(value)) return value;
    if ('$date' in value) return new Date(Number(value.$date ?? NaN));
    return Array.isArray(value.$map) ? new Map(value.$map) : value;
  });
}
