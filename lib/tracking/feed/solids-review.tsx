import { View } from 'react-native';

import type { Baby } from '@/data/records/baby';
import type { FoodData } from '@/food/food-data';
import { MenuWarnings } from '@/food/meal/menu-warnings';
import { reviewMenu } from '@/food/meal/review-menu';
import type { MealFood } from '@/food/meal/solids-data';
import { isUnlisted, unlistedFood } from '@/food/typed-foods';
import { useFoodData } from '@/food/use-food-data';
import { useLeadHere } from '@/ui/form/use-lead-here';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

interface SolidsReviewProps {
  food: FoodData;
  menu: readonly MealFood[];
  /** Who else gets this meal. */
  twins: readonly Baby[];
  /** Whether nothing else is eaten: only then can a meal be called good. */
  whole?: boolean;
  /** Whether the form leads to any new warning, not only to harm: its field may stand just above the keyboard. */
  leads?: boolean;
}

type ReviewProps = Omit<SolidsReviewProps, 'twins'> & { named: boolean };

/** A meal is reviewed for everyone who eats it: what is good for one twin may have given the other hives. */
export function SolidsReview({ twins, ...review }: SolidsReviewProps) {
  return (
    <>
      <Review {...review} named={twins.length > 0} />
      {twins.map((twin) => (
        <TwinReview key={twin.id} {...review} twin={twin} named />
      ))}
    </>
  );
}

function TwinReview({ twin, ...review }: ReviewProps & { twin: Baby }) {
  return <Review {...review} food={useFoodData(twin)} />;
}

function Review({ food, menu, whole, leads, named }: ReviewProps) {
  const { space } = useTheme();
  const foods = menu.flatMap(
    ({ id, customName }) =>
      food.byId.get(id) ?? (isUnlisted(id) && customName ? unlistedFood(customName) : []),
  );
  const reviewed = food.ready && foods.length > 0 ? reviewMenu(foods, food) : null;
  // Of a typed dish nobody knows the age, and most are soup or purée.
  const warnings = reviewed?.filter(
    (warning) => warning.kind !== 'unknownAge' || !isUnlisted(warning.food.id),
  );
  const view = useLeadHere(leads && warnings?.length);
  if (!warnings || (warnings.length === 0 && !whole)) return null;
  return (
    <View ref={view} style={{ gap: space.sm }}>
      {named && (
        <AppText variant="label" muted>
          {food.baby.name}
        </AppText>
      )}
      <MenuWarnings warnings={warnings} />
    </View>
  );
}
