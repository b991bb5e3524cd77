import type { Translate } from '@/i18n/i18n';
import type { PaletteName } from '@/ui/theme/theme';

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

type Relationship = (typeof RELATIONSHIPS)[number];

const COLORS: Record<Relationship, PaletteName> = {
  mom: 'feed',
  dad: 'sleep',
  grandma: 'diaper',
  grandpa: 'diaper',
  aunt: 'pump',
  uncle: 'pump',
  guardian: 'growth',
  nanny: 'health',
};

export function isRelationshipKey(value: string | null): value is Relationship {
  return RELATIONSHIPS.some((key) => key === value);
}

export function relationshipLabel(t: Translate, relationship: string | null): string | null {
  if (!relationship) return null;
  return isRelationshipKey(relationship) ? t(`sync.relationship.${relationship}`) : relationship;
}

/** The kind of entry whose colours stand for the relationship. */
export function relationshipColor(relationship: string | null): PaletteName {
  return isRelationshipKey(relationship) ? COLORS[relationship] : 'routine';
}
