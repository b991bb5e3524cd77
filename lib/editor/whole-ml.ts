import type { UnitConverters } from '@/settings/units';

/**
 * The millilitres to store for an amount in the user's unit. One that is shown as before stays as it was stored:
 * ounces are rounded, and saving a feed again must not change it.
 */
export function wholeMl(
  shown: number,
  before: number,
  { toDisplayVolume, fromDisplayVolume }: Pick<UnitConverters, 'toDisplayVolume' | 'fromDisplayVolume'>,
): number {
  return shown === toDisplayVolume(before) ? before : Math.round(fromDisplayVolume(shown));
}
