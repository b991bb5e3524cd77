import { isRecord } from '@/data/records/stored-values';
import type { TextKey } from '@/i18n/keys';

export interface SavedDesign<Look> {
  /** `d` and the time at which it was saved, so never that of a built-in design. */
  id: string;
  name: string;
  look: Look;
}

interface BuiltInDesign<Look> {
  id: string;
  nameKey: TextKey;
  look: Look;
}

/** What a studio has to know of one kind of card's looks. */
export interface LookRules<Look> {
  /** The preferences of the last look, and of the saved designs. */
  lookPreference: string;
  designsPreference: string;
  /** A look of whatever was stored. */
  read(stored: unknown): Look;
  /** Whether two are the same design. */
  same(a: Look, b: Look): boolean;
  /** What of a look is there for the next card. */
  remembered(look: Look): Look;
  /** What of a look a saved design keeps. */
  kept(look: Look): Look;
  /** The look after a design is chosen. */
  applied(design: Look, current: Look): Look;
  builtIn: readonly BuiltInDesign<Look>[];
}

/** Oldest first. What isn't a design is left out. */
export function readSavedDesigns<Look>(stored: unknown, { read }: LookRules<Look>): SavedDesign<Look>[] {
  if (!Array.isArray(stored)) return [];
  return stored
    .filter(isRecord)
    .flatMap(({ id, name, look }) =>
      typeof id === 'string' && typeof name === 'string' ? { id, name, look: read(look) } : [],
    );
}

/**
 * The look that a studio opens with. Where it was a saved design, the design's style comes back whole; what it keeps of
 * one card, such as a title or a photo, would be wrong on another, and comes only when the design is chosen.
 */
export function restoredLook<Look>(stored: unknown, designs: unknown, rules: LookRules<Look>): Look {
  const look = rules.remembered(rules.read(stored));
  const design = readSavedDesigns(designs, rules).find((saved) => rules.same(saved.look, look));
  return { ...look, ...(design && rules.remembered(design.look)) };
}
