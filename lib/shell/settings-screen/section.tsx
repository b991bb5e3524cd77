import type { ReactNode } from 'react';
import { View } from 'react-native';

import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { useTheme } from '@/ui/theme/theme-context';

interface SectionProps {
  title: string;
  /** Rows. */
  children: ReactNode;
}

export function Section({ title, children }: SectionProps) {
  const { space } = useTheme();
  return (
    <View style={{ gap: space.sm }}>
      <AppText role="heading" variant="label" muted style={{ marginLeft: space.md }}>
        {title}
      </AppText>
      <Card style={{ paddingHorizontal: space.md, paddingVertical: space.sm }}>{children}</Card>
    </View>
  );
}
