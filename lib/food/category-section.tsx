import type { ReactNode } from 'react';

import { useTranslation } from '@/i18n/i18n';
import { Card } from '@/ui/kit/card';
import { Titled } from '@/ui/kit/titled';
import { useTheme } from '@/ui/theme/theme-context';

import type { FoodCategory } from './catalog';

interface CategorySectionProps {
  category: FoodCategory;
  /** Without a card around them, for foods that are cards themselves. */
  bare?: boolean;
  children: ReactNode;
}

/** The foods of one category under its name. */
export function CategorySection({ category, bare = false, children }: CategorySectionProps) {
  const { t } = useTranslation();
  const { space } = useTheme();
  return (
    <Titled title={t(`food.categories.${category}`)}>
      {bare ? (
        children
      ) : (
        <Card style={{ paddingHorizontal: space.md, paddingVertical: space.sm }}>{children}</Card>
      )}
    </Titled>
  );
}
