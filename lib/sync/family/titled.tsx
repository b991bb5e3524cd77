/*
 * Stacks a small muted heading on whatever children it gets, with the heading indented by
 * `space.md` while the children keep the full width.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

/** A card under its heading. */
export function Titled({ title, children }: { title: string; children: ReactNode }) {
  const { space } = useTheme();
  return (
    <View style={{ gap: space.sm }}>
      <AppText role="heading" variant="label" muted style={{ marginLeft: space.md }}>
        {title}
      </AppText>
      {children}
    </View>
  );
}
