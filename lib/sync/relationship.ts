import type { ActivityKind } from '@/data/entry';
import { textOfCode, type Translate } from '@/i18n/i18n';

/** What a member of the family can be to the baby; anything else is in the user's own words. */
export const RELATIONSHIPS = [
  'mom',
  'dad',
  'grandma',
  'grandpa',
  'aunt',
  'uncle',
  'guardian',
  'nanny',
] as const;

const COLORS: Record<string, ActivityKind> = {
  mom: 'feed',
  dad: 'sleep',
  grandma: 'diaper',
  grandpa: 'diaper',
  aunt: 'pump',
  uncle: 'pump',
  guardian: 'growth',
  nanny: 'health',
};

export function relationshipLabel(t: Translate, relationship: string | null): string | null {
  return relationship && textOfCode(t, 'sync.relationship', relationship);
}

/** The kind of entry whose colours stand for the relationship. */
export function relationshipColor(relationship: string | null): ActivityKind {
  return COLORS[relationship ?? ''] ?? 'routine';
}
