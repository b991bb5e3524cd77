import type { ThemeColors } from '@/ui/theme/theme';

const PARTY_KINDS = ['diaper', 'firsts', 'feed', 'growth', 'sleep', 'routine'] as const;

/** Of a celebration's balloons and confetti. */
export function partyColors({ activity }: ThemeColors): string[] {
  return PARTY_KINDS.map((kind) => activity[kind].base);
}
