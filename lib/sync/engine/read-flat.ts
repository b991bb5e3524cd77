import { parseJson } from '@/data/records/stored-values';

/** No record of ours comes near it. What is nested by the thousand can't be compared, nor be written as text. */
const DEEPEST = 16;

/** A value that has come from elsewhere, as itself or as JSON. Undefined if it can't be read, or is nested too deep. */
export function readFlat(value: unknown): unknown {
  const read = typeof value === 'string' ? parseJson(value) : value;
  return isTooDeep(read, DEEPEST) ? undefined : read;
}

function isTooDeep(value: unknown, levels: number): boolean {
  if (typeof value !== 'object' || value === null) return false;
  return levels === 0 || Object.values(value).some((each) => isTooDeep(each, levels - 1));
}
