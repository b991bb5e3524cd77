import { useTheme } from '@/ui/theme/theme-context';

const LEAST_STROKE = 2.5;

/** What the drawings on large tiles have in common: 40 units each way, and lines that are never thin. */
export function useGlyphPen(size: number, leastStroke = LEAST_STROKE) {
  const { iconStroke } = useTheme();
  return {
    'aria-hidden': true,
    width: size,
    height: size,
    viewBox: '0 0 40 40',
    strokeWidth: Math.max(leastStroke, iconStroke),
    strokeLinecap: 'round',
    strokeLinejoin: 'round',
  } as const;
}
