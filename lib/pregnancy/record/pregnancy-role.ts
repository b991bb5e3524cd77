import { usePreference, writePreference } from '@/data/diary/preferences';

/** Whether this phone's user is the pregnant one. It is never synced: each of the family has their own side. */
export type PregnancyRole = 'self' | 'partner';

/** Undefined until it is read. */
export function useStoredRole(babyId: string | undefined): PregnancyRole | undefined {
  const stored = usePreference<unknown>(babyId ? `pregnancyRole:${babyId}` : null, 'self');
  if (stored === undefined) return undefined;
  return stored === 'partner' ? 'partner' : 'self';
}

export function usePregnancyRole(babyId: string | undefined): PregnancyRole {
  return useStoredRole(babyId) ?? 'self';
}

export function savePregnancyRole(babyId: string, role: PregnancyRole): Promise<void> {
  return writePreference(`pregnancyRole:${babyId}`, role);
}
