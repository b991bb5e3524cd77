import type { ViewProps } from 'react-native';

/** In milliseconds. */
export const FADE = 380;
export const HALF_BREATH = 900;
/** How large the cover has grown when it is gone. */
export const GROWN = 1.12;
export const RISE = -10;

export interface SplashCoverProps extends ViewProps {
  fading: boolean;
  /** Moves what is inside gently up and down. */
  breathing: boolean;
}
