import { useWindowDimensions, type ViewStyle } from 'react-native';

/** More than half of the row from a text size of 1.4 on. */
const SHARE = 36;

/** For two buttons in a row that wraps: half of it each, and with large text all of it, one below the other. */
export function useHalf(): ViewStyle {
  const { fontScale } = useWindowDimensions();
  return { flexGrow: 1, flexShrink: 1, flexBasis: `${SHARE * fontScale}%` };
}
