/*
 * Frames a group of settings rows as a card under a title. The padding comes from the theme and is
 * set here once, so the sections look alike.
 */
import type { ReactNode } from 'react';

import { Card } from '@/ui/kit/card';
import { Titled } from '@/ui/kit/titled';
import { useTheme } from '@/ui/theme/theme-context';

interface SectionProps {
  title: string;
  /** Rows. */
  children: ReactNode;
}

export function Section({ title, children }: SectionProps) {
  const { space } = useTheme();
  return (
    <Titled title={title}>
      <Card style={{ paddingHorizontal: space.md, paddingVertical: space.sm }}>{children}</Card>
    </Titled>
  );
}
