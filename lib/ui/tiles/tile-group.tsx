import type { ReactNode } from 'react';
import { View } from 'react-native';

import { AppText } from '../kit/app-text';
import { useTheme } from '../theme/theme-context';

/** The tiles of a tab that belong together, under their name. */
export function TileGroup({ title, children }: { title: string; children: ReactNode }) {
  const { space } = useTheme();
  return (
    <View style={{ gap: space.sm }}>
      <AppText role="heading" variant="label" muted style={{ marginHorizontal: space.sm }}>
        {title}
      </AppText>
      {children}
    </View>
  );
}
