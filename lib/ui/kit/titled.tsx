import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useTheme } from '../theme/theme-context';
import { AppText } from './app-text';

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
