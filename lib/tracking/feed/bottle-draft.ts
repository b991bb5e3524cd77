import type { BottleFeedData } from '@/data/entry/entry';
import { type VolumeConverters, wholeMl } from '@/editor/whole-ml';
import type { StashItem } from '@/tracking/pump/stash';

type Milk = 'breastMilk' | 'formula' | 'both';

/** A bottle while its form is open, with what was typed and chosen. The amounts are in the user's unit. */
export interface BottleDraft {
  milk: Milk;
  /** With none, all that the container holds. */
  breastMilk: number | null;
  formula: number;
  /** With none, that of the feed before. */
  brand: string | null;
  /** The pump entry whose milk it is: null for none, undefined for the oldest. */
  containerId: string | null | undefined;
}

/** The draft as it is shown, with what the diary fills in. */
interface FilledBottle extends BottleDraft {
  breastMilk: number;
  brand: string;
  container: StashItem | null;
}

/** A new one may be opened for the milk of one container. */
export function openedBottle(
  before: BottleFeedData | null,
  containerId: string | undefined,
  { toDisplayVolume }: VolumeConverters,
): BottleDraft {
  if (!before) {
    const milk = containerId ? 'breastMilk' : 'formula';
    return { milk, breastMilk: null, formula: 0, brand: null, containerId };
  }
  return {
    milk: milkOf(before),
    breastMilk: toDisplayVolume(before.breastMilkMl),
    formula: toDisplayVolume(before.formulaMl),
    brand: before.formulaBrand ?? '',
    containerId: null,
  };
}

/** From the containers that can be used, the oldest first. */
export function filledBottle(
  draft: BottleDraft,
  containers: readonly StashItem[],
  lastBrand: string,
  { toDisplayVolume }: VolumeConverters,
): FilledBottle {
  const { breastMilk, brand, containerId } = draft;
  const chosen = containers.find(({ entry }) => entry.id === containerId);
  const container = containerId === null ? null : (chosen ?? containers[0] ?? null);
  // The one that was asked for has expired or is gone: Save alone must not empty another in its place.
  const offered = containerId === undefined ? container : chosen;
  return {
    ...draft,
    breastMilk: breastMilk ?? toDisplayVolume(offered?.ml ?? 0),
    brand: brand ?? lastBrand,
    container,
  };
}

/** Who turns to breast milk takes the container that is shown, even if it isn't the one that was asked for. */
export function withMilk(
  draft: BottleDraft,
  { breastMilk, container }: FilledBottle,
  milk: Milk,
): BottleDraft {
  return {
    ...draft,
    milk,
    breastMilk: breastMilk === 0 ? null : draft.breastMilk,
    containerId: draft.milk === 'formula' && container ? container.entry.id : draft.containerId,
  };
}

/** Another container brings its own amount; without one, the amount stays. */
export function withContainer(
  draft: BottleDraft,
  { breastMilk }: FilledBottle,
  container: StashItem | null,
): BottleDraft {
  return { ...draft, containerId: container?.entry.id ?? null, breastMilk: container ? null : breastMilk };
}

/** What is stored: nothing about the milk that wasn't in the bottle. */
export function bottleRecord(
  { milk, breastMilk, formula, brand, container }: FilledBottle,
  before: BottleFeedData | null,
  units: VolumeConverters,
): BottleFeedData {
  const knownMl = before?.breastMilkMl ?? container?.ml ?? 0;
  const data: BottleFeedData = {
    method: 'bottle',
    breastMilkMl: milk === 'formula' ? 0 : wholeMl(breastMilk, knownMl, units),
    formulaMl: milk === 'breastMilk' ? 0 : wholeMl(formula, before?.formulaMl ?? 0, units),
  };
  if (milk !== 'breastMilk' && brand.trim()) data.formulaBrand = brand.trim();
  return data;
}

function milkOf({ breastMilkMl, formulaMl }: BottleFeedData): Milk {
  if (breastMilkMl > 0) return formulaMl > 0 ? 'both' : 'breastMilk';
  return 'formula';
}
