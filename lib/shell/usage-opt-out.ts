import { usePreference, writePreference } from '@/data/diary/preferences';

const PREFERENCE = 'usage.optOut';

/** Whether the user wants no usage counted; undefined until it is known. */
export function useUsageOptOut(): [boolean | undefined, (optedOut: boolean) => void] {
  return [usePreference(PREFERENCE, false), (optedOut) => void writePreference(PREFERENCE, optedOut)];
}
