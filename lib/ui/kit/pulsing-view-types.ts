import type { StyleProp, ViewStyle } from 'react-native';

/** In milliseconds, each way. */
export const HALF_PULSE = 700;
/** The opacity from which it rises to full. */
export const FAINTEST = 0.45;

export interface PulsingViewProps {
  style: StyleProp<ViewStyle>;
}
