import { View } from 'react-native';

import type { Baby } from '@/data/records/baby';
import type { FoodData } from '@/food/food-data';
import { resolveFoods } from '@/food/food-items';
import { MenuWarnings } from '@/food/meal/menu-warnings';
import { reviewMenu } from '@/food/meal/review-menu';
import { useFoodData } from '@/food/use-food-data';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

interface SolidsReviewProps {
  food: FoodData;
  selection: readonly string[];
  /** Who else gets this meal. */
  twins: readonly Baby[];
}

/** A meal is reviewed for everyone who eats it: what is good for one twin may have given the other hives. */
export function SolidsReview({ food, selection, twins }: SolidsReviewProps) {
  return (
    <>
      <Review food={food} selection={selection} named={twins.length > 0} />
      {twins.map((twin) => (
        <TwinReview key={twin.id} twin={twin} selection={selection} />
      ))}
    </>
  );
}

function TwinReview({ twin, selection }: { twin: Baby; selection: readonly string[] }) {
  return <Review food={useFoodData(twin)} selection={selection} named />;
}

function Review({ food, selection, named }: Omit<SolidsReviewProps, 'twins'> & { named: boolean }) {
  const { space } = useTheme();
  const menu = resolveFoods(selection, food.byId);
  if (!food.ready || menu.length === 0) return null;
  return (
    <View style={{ gap: space.sm }}>
      {named && (
        <AppText variant="label" muted>
          {food.baby?.name}
        </AppText>
      )}
      <MenuWarnings warnings={reviewMenu(menu, food)} />
    </View>
  );
}
