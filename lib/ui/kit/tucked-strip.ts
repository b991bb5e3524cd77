import type { Theme } from '@/ui/theme/theme';

/** The look of a strip that comes out from under the card above it; the deepest one has the largest `depth`. */
export function tuckedStrip({ radius, space }: Theme, backgroundColor: string, depth = 1) {
  return {
    zIndex: -depth,
    marginTop: -radius.xl,
    paddingTop: radius.xl + space.sm,
    paddingBottom: space.sm,
    paddingHorizontal: space.md,
    borderBottomLeftRadius: radius.xl,
    borderBottomRightRadius: radius.xl,
    backgroundColor,
  };
}
