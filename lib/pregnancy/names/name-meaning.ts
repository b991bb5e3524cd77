import { rowOf } from '@/studio/drawings/lists';

import { FORMS, type Origin, ORIGINS, type RelationKind } from './name-origins';

/** From a name to its base, and to the base's base. */
const FURTHEST_BASE = 2;

export interface NameMeaning {
  origin?: Origin;
  term?: string;
  gloss?: { es: string; en: string };
  relation?: { kind: RelationKind; base: string; meaning?: NameMeaning };
}

/** By the exact spelling. Most names have none. */
export function meaningOf(name: string, depth = 0): NameMeaning | undefined {
  const [origin, term, es, en] = rowOf(ORIGINS, name) ?? [];
  const [kind, base] = rowOf(FORMS, name) ?? [];
  const gloss = es && en ? { es, en } : undefined;
  if (!kind || !base) return origin && { origin, term, gloss };
  const meaning = depth < FURTHEST_BASE ? meaningOf(base, depth + 1) : undefined;
  return { origin, term, gloss, relation: { kind, base, meaning } };
}
