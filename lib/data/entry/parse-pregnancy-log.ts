import { isAmount } from '../pregnancy/parse-pregnancy';
import { isRecord } from '../records/stored-values';

const MOODS: unknown[] = [1, 2, 3, 4, 5];

/**
 * A log may come from any phone of the family. None when what it is about is missing; symptoms keep whatever is sound
 * of them, and a type that this version doesn't know stays as it is.
 */
export function parsePregnancyLog(log: unknown): unknown {
  if (!isRecord(log)) return null;
  switch (log.type) {
    case 'weight':
      return isAmount(log.kg) && log.kg !== 0 ? log : null;
    case 'exercise':
      return typeof log.activity === 'string' && isAmount(log.minutes) ? log : null;
    case 'belly':
      return isAmount(log.week) && Number.isInteger(log.week) ? log : null;
    case 'symptoms': {
      const { symptoms, mood, ...rest } = log;
      return {
        ...rest,
        symptoms: Array.isArray(symptoms) ? symptoms.filter((code) => typeof code === 'string') : [],
        ...(MOODS.includes(mood) && { mood }),
      };
    }
    default:
      return log;
  }
}
