/** The diary's records, made of what other apps know. Amounts come in metric units, and are rounded here. */
import type {
  BreastFeedData,
  BreastSide,
  DiaperData,
  DoctorData,
  EntryContent,
  FirstsData,
  GrowthData,
  Routine,
  SleepData,
  SolidsData,
} from '@/data/entry/entry';

export interface Content {
  entry: EntryContent;
  /** How long it lasts, where the record has no end of its own. */
  seconds?: number;
  /** In place of the record's own. */
  start?: Date;
  /**
   * Undefined leaves the record's own note in place, but an empty string replaces it, and `take`
   * then stores null.
   */
  note?: string;
}

/**
 * The keys must be in small letters, because `routineNamed` lowers the name before it looks here.
 */
const ROUTINES = new Map<string, Routine>([
  ['tummy time', 'tummyTime'],
  ['walk/outdoor time', 'walk'],
  ['play time', 'play'],
  ['story time', 'story'],
  ['vitamin/probiotic', 'vitamin'],
  ['bath', 'bath'],
  ['nail trim', 'nails'],
]);

/**
 * Gives no `seconds`, so `take` skips the record unless the row has an end later than its start.
 */
export function sleep(data: SleepData = {}): Content {
  return { entry: { kind: 'sleep', data } };
}

/** In seconds. */
export function breast(
  left: number,
  right: number,
  order?: Pick<BreastFeedData, 'firstSide' | 'lastSide'>,
): Content {
  // Rounded before they are added, so that the duration equals the sum of the stored sides: 90.5
  // and 60.5 give 91 + 61 = 152, not 151.
  const [leftSeconds, rightSeconds] = [Math.round(left), Math.round(right)];
  return {
    entry: { kind: 'feed', data: { method: 'breast', leftSeconds, rightSeconds, ...order } },
    seconds: leftSeconds + rightSeconds,
  };
}

export function bottle(ml: number, milk: 'breastMilk' | 'formula'): Content {
  return milk === 'formula' ? mixedBottle(0, ml) : mixedBottle(ml, 0);
}

export function mixedBottle(breastMilk: number, formula: number, formulaBrand?: string): Content {
  const amounts = { breastMilkMl: Math.round(breastMilk), formulaMl: Math.round(formula) };
  return { entry: { kind: 'feed', data: { method: 'bottle', ...amounts, formulaBrand } } };
}

/**
 * The names are free text, so they go to `customFoods` and `foods` stays empty. Without a meal it
 * counts as lunch.
 */
export function solids(foods: string[] = [], more?: Partial<Pick<SolidsData, 'meal' | 'reaction'>>): Content {
  const { meal = 'lunch', reaction } = more ?? {};
  return {
    entry: { kind: 'feed', data: { method: 'solids', meal, foods: [], customFoods: named(foods), reaction } },
  };
}

/** Only a stool has a colour and a texture. */
export function diaper({ color, texture, ...data }: DiaperData): Content {
  return { entry: { kind: 'diaper', data: data.dirty ? { ...data, color, texture } : data } };
}

/**
 * The total is the sum of the rounded sides, so the three numbers agree: 60.4 and 60.4 give 60, 60
 * and 120, not 121.
 */
export function pumpSides(left: number, right: number): Content {
  const [leftMl, rightMl] = [Math.round(left), Math.round(right)];
  return { entry: { kind: 'pump', data: { mode: 'sides', leftMl, rightMl, totalMl: leftMl + rightMl } } };
}

/** One amount, from one side or from nobody knows which. */
export function pump(ml: number, side?: BreastSide): Content {
  if (side) return side === 'left' ? pumpSides(ml, 0) : pumpSides(0, ml);
  return { entry: { kind: 'pump', data: { mode: 'total', leftMl: 0, rightMl: 0, totalMl: Math.round(ml) } } };
}

/**
 * Sides win over the total as soon as one of them rounds to at least 1. With 0.4 and 0.3 both
 * round to 0, and the total is used alone.
 */
export function pumpSidesOrTotal(left: number, right: number, total: number): Content {
  return Math.round(left) > 0 || Math.round(right) > 0 ? pumpSides(left, right) : pump(total);
}

export function routine(key: Routine): Content {
  return { entry: { kind: 'routine', data: { routine: key } } };
}

/**
 * An unknown name becomes a custom routine and keeps its capitals.
 */
export function routineNamed(name: string): Content {
  const known = ROUTINES.get(name.toLowerCase());
  return known
    ? routine(known)
    : { entry: { kind: 'routine', data: { routine: 'custom', customName: name } } };
}

/**
 * Without a title there is no entry; `take` then skips or drops the record, as the format's
 * `unusable` says.
 */
export function first(data: FirstsData): Content | null {
  return data.title ? { entry: { kind: 'firsts', data } } : null;
}

export function growth({ weightG = 0, lengthMm = 0, headMm = 0 }: GrowthData): Content | null {
  // Zero, NaN and what rounds to 0 become undefined, so they aren't stored as measurements. When
  // all three are, there is no entry.
  const measured = (value: number) => Math.round(value) || undefined;
  const data = { weightG: measured(weightG), lengthMm: measured(lengthMm), headMm: measured(headMm) };
  return Object.values(data).some(Boolean) ? { entry: { kind: 'growth', data } } : null;
}

export function vaccines(names: string[]): Content {
  return { entry: { kind: 'health', data: { type: 'vaccine', vaccines: [], customVaccines: named(names) } } };
}

/**
 * `data` is spread last, so the lists that `medicine` passes replace the empty ones.
 */
export function visit(data?: Partial<DoctorData>): Content {
  return { entry: { kind: 'health', data: { type: 'doctor', medicines: [], customMedicines: [], ...data } } };
}

export function medicine(name: string, dose = ''): Content {
  const doses = name && dose ? { [name]: dose } : undefined;
  return visit({ only: 'medicine', customMedicines: named([name]), doses });
}

/**
 * Null for 0 too, which is what `numberIn` gives for a text without a readable number.
 */
export function temperature(temperatureC: number): Content | null {
  return temperatureC > 0 ? visit({ only: 'symptoms', temperatureC }) : null;
}

/**
 * Blank notes leave no stray separator: "a", " " and "b" give "a · b".
 */
export function joinNotes(...notes: string[]): string {
  return named(notes).join(' · ');
}

/**
 * Trims before it filters, so texts of spaces alone go as well; order and duplicates stay.
 */
function named(texts: string[]): string[] {
  return texts.map((text) => text.trim()).filter(Boolean);
}
