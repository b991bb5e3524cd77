/*
 * Gives the gallery's pages a scrolling column in the theme's colours, and a holder of state that
 * hands a value and its setter to whatever it renders, so that a page needs no state for its
 * fields.
 */
import { type ReactNode, useState } from 'react';
import { ScrollView } from 'react-native';

import { useTheme } from '@/ui/theme/theme-context';

/** A page of components, one below the other. */
export function Samples({ children }: { children: ReactNode }) {
  const { colors, space } = useTheme();
  return (
    <ScrollView
      style={{ backgroundColor: colors.background }}
      contentContainerStyle={{ padding: space.lg, gap: space.lg }}
    >
      {children}
    </ScrollView>
  );
}

interface WithValueProps<Value> {
  start: Value;
  children: (value: Value, onChange: (value: Value) => void) => ReactNode;
}

/** Keeps the value of the component inside. */
export function WithValue<Value>({ start, children }: WithValueProps<Value>) {
  // Only the first start counts: a parent that renders again with a newer Date doesn't reset the
  // field.
  const [value, setValue] = useState(start);
  return children(value, setValue);
}
