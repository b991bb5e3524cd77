/*
 * Sets its children in a padded card with even gaps, so fields need no outer margins of their own.
 */
import type { ReactNode } from 'react';

import { Card } from '../kit/card';
import { useTheme } from '../theme/theme-context';

/** A card of fields that belong together. */
export function FieldGroup({ children }: { children?: ReactNode }) {
  const { space } = useTheme();
  return (
    <Card style={{ gap: space.md, paddingHorizontal: space.lg, paddingVertical: space.md }}>{children}</Card>
  );
}
