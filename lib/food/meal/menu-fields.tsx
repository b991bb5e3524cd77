import { StyleSheet } from 'react-native';

import type { Meal } from '@/data/entry/entry';
import { toggleItem } from '@/data/values/with-item';
import type { FoodData } from '@/food/food-data';
import { resolveFoods } from '@/food/food-items';
import { useTranslation } from '@/i18n/i18n';
import { ErrorText } from '@/ui/form/error-text';
import { FieldGroup } from '@/ui/form/field-group';
import { AppText } from '@/ui/kit/app-text';
import { EmptyBlock } from '@/ui/kit/empty-block';
import { WrapRow } from '@/ui/kit/wrap-row';

import { FoodChips } from './food-chips';
import { FoodPicker } from './food-picker';
import { MealSelect } from './meal-select';
import { MenuWarnings } from './menu-warnings';
import { reviewMenu } from './review-menu';

export interface Menu {
  meal: Meal;
  /** Food ids. One that names no food any more isn't shown, and stays. */
  foods: string[];
}

interface MenuFieldsProps {
  food: FoodData;
  menu: Menu;
  onChange: (menu: Menu) => void;
  /** What stands in place of the foods while none is chosen. */
  invitation: { title: string; message: string };
  /** Whether the user has tried to save. */
  attempted: boolean;
}

/** Puts a meal together, for now or for a day of the plan, and reviews it on the way. */
export function MenuFields({ food, menu, onChange, invitation, attempted }: MenuFieldsProps) {
  const { t } = useTranslation();
  const chosen = resolveFoods(menu.foods, food.byId);
  const toggle = (id: string) => onChange({ ...menu, foods: toggleItem(menu.foods, id) });

  return (
    <>
      <MealSelect value={menu.meal} onChange={(meal) => onChange({ ...menu, meal })} />
      <FieldGroup>
        {chosen.length > 0 ? (
          <>
            <AppText variant="bodyBold">{t('food.menu.selected', { count: chosen.length })}</AppText>
            <WrapRow>
              <FoodChips items={chosen} selected={menu.foods} icon="close" onToggle={toggle} />
            </WrapRow>
            {food.ready && <MenuWarnings warnings={reviewMenu(chosen, food)} />}
          </>
        ) : (
          <>
            <EmptyBlock icon="meal" kind="feed" {...invitation} />
            {attempted && <ErrorText style={styles.error}>{t('food.menu.empty')}</ErrorText>}
          </>
        )}
      </FieldGroup>
      <FoodPicker food={food} selected={menu.foods} onToggle={toggle} />
    </>
  );
}

const styles = StyleSheet.create({
  error: { alignItems: 'center' },
});
