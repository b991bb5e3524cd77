import { usePreference, writePreference } from '@/data/diary/preferences';

export interface ExcludedSections {
  excluded: readonly string[];
  toggle(key: string): void;
}

/** The sections that the user leaves out of a report, kept in this preference. */
export function useExcludedSections(preference: string): ExcludedSections {
  const stored = usePreference<unknown>(preference, null);
  const excluded = Array.isArray(stored)
    ? stored.filter((key): key is string => typeof key === 'string')
    : [];
  return {
    excluded,
    toggle: (key) =>
      void writePreference(
        preference,
        excluded.includes(key) ? excluded.filter((other) => other !== key) : [...excluded, key],
      ),
  };
}
