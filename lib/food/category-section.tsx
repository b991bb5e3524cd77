import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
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
    <View style={{ gap: space.sm }}>
      <AppText role="heading" variant="label" muted style={{ paddingHorizontal: space.sm }}>
        {t(`food.categories.${category}`)}
      </AppText>
      {bare ? (
        children
      ) : (
        <Card style={{ paddingHorizontal: space.md, paddingVertical: space.sm }}>{children}</Card>
      )}
    </View>
  );
}
