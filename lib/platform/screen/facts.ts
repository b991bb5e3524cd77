import type { TextProps } from 'react-native';

/** Between two facts. A line may end with the dot, but never begin with it. */
export const DOT = '\u00a0· ';

export interface FactTextProps extends TextProps {
  children: string;
}
