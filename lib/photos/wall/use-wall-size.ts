import { useAppWindow } from '@/platform/screen/use-app-window';
import { galleryScale } from '@/studio/bunting/gallery';
import { useTheme } from '@/ui/theme/theme-context';

const WIDEST = 600;

/** The width that prints have between a screen's margins, and the scale at which three of them fill it. */
export function useWallSize(): { width: number; k: number } {
  const { space } = useTheme();
  const width = Math.min(useAppWindow().width, WIDEST) - 2 * space.lg;
  return { width, k: galleryScale(width) };
}
