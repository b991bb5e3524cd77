import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useTheme } from '../theme/theme-context';
import { AppText } from './app-text';

/** Cards that belong together, under their name. It stands above what is inside them. */
export function Titled({ title, children }: { title: string; children: ReactNode }) {
  const { space } = useTheme();
  return (
    <View style={{ gap: space.sm }}>
      <GroupTitle title={title} />
      {children}
    </View>
  );
}

export function GroupTitle({ title }: { title: string }) {
  const { space } = useTheme();
  return (
    <AppText role="heading" variant="label" muted style={{ marginHorizontal: space.md }}>
      {title}
    </AppText>
  );
}
