/*
 * Takes size and line width from the theme and hands them, with the colour, to a drawing inside a
 * Sharp box. The box keeps the side asked for, while the drawing is sized by the zoom that Sharp
 * passes in.
 */
import { Sharp } from '@/platform/capture/sharp';

import type { Theme } from '../theme/theme';
import { useTheme } from '../theme/theme-context';
import { type IconName, ICONS } from './icons';

export interface IconProps {
  name: IconName;
  /**
   * A named size of the theme, or the side as a number.
   */
  size?: keyof Theme['iconSize'] | number;
  color: string;
  /** Fills closed shapes too. */
  filled?: boolean;
  /** A factor on the line width, for lighter icons. */
  thin?: number;
}

export function Icon({ name, size = 'md', color, filled = false, thin = 1 }: IconProps) {
  // The line width is in units of the drawing's own grid, so it grows and shrinks with the icon.
  // That is why the zoom multiplies the size and not the stroke.
  const { iconSize, iconStroke } = useTheme();
  const Drawing = ICONS[name]();
  // With a side of 24 and a zoom of 2 the box stays 24 wide while the drawing gets a size of 48.
  const side = typeof size === 'number' ? size : iconSize[size];
  return (
    <Sharp width={side} height={side}>
      {(zoom) => (
        <Drawing
          aria-hidden
          size={side * zoom}
          color={color}
          strokeWidth={iconStroke * thin}
          fill={filled ? color : 'none'}
        />
      )}
    </Sharp>
  );
}
