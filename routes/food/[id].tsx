/*
 * Shows one food with its age, preparation, notes, history and settings, and leads on to adding it
 * to a meal. The item itself may be found before the rest of the food data is ready, so the parts
 * that rest on status or statistics join later.
 */
import { router, useLocalSearchParams } from 'expo-router';
import { StyleSheet } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { HistoryCard, needsCare, NotesCard, PreparationCard } from '@/food/detail/detail-cards';
import { FoodSettings } from '@/food/detail/food-settings';
import { FoodDisclaimer } from '@/food/food-disclaimer';
import { foodName, minAgeLabel } from '@/food/food-labels';
import { FoodGlyph } from '@/food/glyphs/food-glyph';
import { PILL_SIZE, StatusPill } from '@/food/list/status-pill';
import { useFoodData } from '@/food/use-food-data';
import { useTranslation } from '@/i18n/i18n';
import { CloseMissing } from '@/ui/frame/close-missing';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { WrapRow } from '@/ui/kit/wrap-row';

export default function FoodDetailScreen() {
  const { id = '' } = useLocalSearchParams<{ id?: string }>();
  const { t } = useTranslation();
  const { readOnly } = useData();
  const food = useFoodData();
  const item = food.byId.get(id);
  // Before the data is ready an unknown id may still turn up, so the screen stays blank. After
  // that the food counts as missing.
  if (!item) return food.ready ? <CloseMissing /> : null;

  const status = food.ready ? food.statusOf(item) : null;
  // Decides only where the notes go: above the preparation when care is needed, below it
  // otherwise. The two conditions in the markup exclude each other, so the card appears once.
  const careFirst = needsCare(item, food);
  // An unknown status counts as no, which keeps the button away until the data is ready.
  const mayEat = status !== null && status !== 'notYet';
  // Replaces this screen instead of stacking the menu on it, so closing the menu doesn't lead back
  // here.
  const addToMeal = () => router.replace({ pathname: '/food/menu', params: { add: id } });

  return (
    <ModalScreen
      title={foodName(item, t)}
      titleIcon={<FoodGlyph id={id} category={item.category} size={48} />}
      writes="inline"
      footer={mayEat && !readOnly && <ChunkyButton label={t('food.detail.addToMeal')} onPress={addToMeal} />}
    >
      <WrapRow style={styles.age}>
        <AppText variant="bodyBold">{minAgeLabel(item.minMonths, t)}</AppText>
        {status && <StatusPill status={status} />}
      </WrapRow>
      {careFirst && <NotesCard item={item} food={food} />}
      <PreparationCard item={item} food={food} />
      {!careFirst && <NotesCard item={item} food={food} />}
      {food.ready && <HistoryCard stats={food.stats.get(id)} />}
      {food.ready && <FoodSettings item={item} food={food} />}
      <FoodDisclaimer />
    </ModalScreen>
  );
}

const styles = StyleSheet.create({
  // As high as with the pill, which comes a moment later.
  age: { minHeight: PILL_SIZE, alignItems: 'center', justifyContent: 'space-between' },
});
