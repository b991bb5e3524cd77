import { View } from 'react-native';

import type { Baby } from '@/data/records/baby';
import type { FoodData } from '@/food/food-data';
import { MenuWarnings } from '@/food/meal/menu-warnings';
import { reviewMenu } from '@/food/meal/review-menu';
import type { MealFood } from '@/food/meal/solids-data';
import { isUnlisted, unlistedFood } from '@/food/typed-foods';
import { useFoodData } from '@/food/use-food-data';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

interface SolidsReviewProps {
  food: FoodData;
  menu: readonly MealFood[];
  /** Who else gets this meal. */
  twins: readonly Baby[];
}

/** A meal is reviewed for everyone who eats it: what is good for one twin may have given the other hives. */
export function SolidsReview({ food, menu, twins }: SolidsReviewProps) {
  return (
    <>
      <Review food={food} menu={menu} named={twins.length > 0} />
      {twins.map((twin) => (
        <TwinReview key={twin.id} twin={twin} menu={menu} />
      ))}
    </>
  );
}

function TwinReview({ twin, menu }: { twin: Baby; menu: readonly MealFood[] }) {
  return <Review food={useFoodData(twin)} menu={menu} named />;
}

function Review({ food, menu, named }: Omit<SolidsReviewProps, 'twins'> & { named: boolean }) {
  const { space } = useTheme();
  const foods = menu.flatMap(
    ({ id, customName }) =>
      food.byId.get(id) ?? (isUnlisted(id) && customName ? unlistedFood(customName) : []),
  );
  if (!food.ready || foods.length === 0) return null;
  return (
    <View style={{ gap: space.sm }}>
      {named && (
        <AppText variant="label" muted>
          {food.baby?.name}
        </AppText>
      )}
      <MenuWarnings warnings={reviewMenu(foods, food)} />
    </View>
  );
}
