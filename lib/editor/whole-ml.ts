import type { UnitConverters } from '@/settings/units';

export type VolumeConverters = Pick<UnitConverters, 'toDisplayVolume' | 'fromDisplayVolume'>;

/**
 * The millilitres to store for an amount in the user's unit. One that is shown as before stays as it was stored:
 * ounces are rounded, and saving a feed again must not change it.
 */
export function wholeMl(
  shown: number,
  before: number,
  { toDisplayVolume, fromDisplayVolume }: VolumeConverters,
): number {
  return shown === toDisplayVolume(before) ? before : Math.round(fromDisplayVolume(shown));
}
