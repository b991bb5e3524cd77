/*
 * Shows how many allergens have been introduced and lists them, with those still to come on top.
 * Until the food data is ready skeleton cards stand in; the disclaimer shows either way.
 */
import { AllergenRow } from '@/food/detail/allergen-row';
import { FoodDisclaimer } from '@/food/food-disclaimer';
import { useFoodData } from '@/food/use-food-data';
import { useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { SkeletonCards } from '@/ui/kit/skeleton-cards';
import { useTheme } from '@/ui/theme/theme-context';

export default function AllergensScreen() {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const food = useFoodData();
  const { allergen } = colors.meaning;
  // The two filters split the list without loss or overlap and keep the order within each part.
  // With A, B and C of which only B is introduced, the rows run A, C, B and the intro gets `done`
  // 1 and `total` 3.
  const toCome = food.allergens.filter(({ introduced }) => !introduced);
  const done = food.allergens.filter(({ introduced }) => introduced);

  return (
    <ModalScreen title={t('food.allergensTitle')}>
      {food.ready ? (
        <>
          <Card background={allergen.soft} style={{ gap: space.sm }}>
            <AppText variant="title" color={allergen.on}>
              {t('food.allergensIntro', { done: done.length, total: food.allergens.length })}
            </AppText>
            <AppText variant="caption" color={allergen.onMuted}>
              {t('food.allergenGuide')}
            </AppText>
          </Card>
          <Card style={{ paddingVertical: space.md }}>
            {[...toCome, ...done].map((state) => (
              <AllergenRow key={state.allergen} state={state} food={food} />
            ))}
          </Card>
        </>
      ) : (
        <SkeletonCards />
      )}
      <FoodDisclaimer />
    </ModalScreen>
  );
}
