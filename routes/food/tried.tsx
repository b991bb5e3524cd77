/*
 * Lets foods be marked as tried before the diary began counting them. `useTicks` holds the ticks
 * until saving, which writes only what changed, offers to undo it and closes the screen. The
 * search narrows what is listed, never what is counted or saved.
 */
import { useDeferredValue, useState } from 'react';

import { useData } from '@/data/diary/data-context';
import { setFoodTriedBefore } from '@/data/records/family-foods';
import { CategorySection } from '@/food/category-section';
import { type FoodItem, foodRef, sectionsOf } from '@/food/food-items';
import { matchesSearch } from '@/food/food-labels';
import { TriedRow } from '@/food/own/tried-row';
import { useTicks } from '@/food/own/use-ticks';
import { useFoodData } from '@/food/use-food-data';
import { useTranslation } from '@/i18n/i18n';
import type { Database } from '@/platform/database/database-types';
import { SearchBar } from '@/ui/form/search-bar';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { useToast } from '@/ui/frame/toast-context';
import { useSaveAndClose } from '@/ui/frame/use-save-and-close';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { SkeletonRows } from '@/ui/kit/skeleton-rows';

export default function TriedFoodsScreen() {
  const { t } = useTranslation();
  const { write } = useData();
  const { showToast } = useToast();
  const { ready, baby, familyId, items, stats } = useFoodData();
  const { press, close } = useSaveAndClose();
  const [search, setSearch] = useState('');
  const { isTicked, isChanged, tick } = useTicks(baby.id);

  // Leaves out hidden foods and those with at least one recorded time. Missing statistics and a
  // count of 0 both keep a food in.
  const candidates = ready ? items.filter(({ id, hidden }) => !hidden && !stats.get(id)?.times) : [];
  // The deferred list may lag behind the typing, so the search field stays quick while many rows
  // render.
  const listed = useDeferredValue(candidates.filter((item) => matchesSearch(item, search, t)));
  // Counts over the candidates and not the listed rows: with five ticked and a search that shows
  // two of them, the button still says five.
  const count = candidates.filter(isTicked).length;

  // Stores one food after the other, in the database handed in by `write`. `tried` gives the value
  // for each, which lets saving and undoing share this function.
  async function mark(db: Database, foods: readonly FoodItem[], tried: (item: FoodItem) => boolean) {
    for (const item of foods) await setFoodTriedBefore(db, foodRef(item, familyId), baby.id, tried(item));
  }

  async function save() {
    const changed = candidates.filter(isChanged);
    // With nothing changed there is neither a write nor a toast, and the screen just closes.
    if (changed.length > 0) {
      // The undo writes the opposite tick for the same foods: one newly ticked is stored as true
      // and undone as false. `changed` and `isTicked` are those of the moment of saving, so the
      // undo still works after the screen has closed.
      await write((db) => mark(db, changed, isTicked));
      showToast(t('food.tried.saved', { count }), () =>
        write((db) => mark(db, changed, (item) => !isTicked(item))),
      );
    }
    // Reached only when the write succeeded; if it throws, the screen stays open with its ticks.
    close();
  }

  return (
    <ModalScreen
      title={t('food.tried.title')}
      help={t('food.tried.help')}
      writes="form"
      footer={ready && <ChunkyButton label={t('food.tried.save', { count })} onPress={() => press(save)} />}
    >
      <SearchBar value={search} onChangeText={setSearch} placeholder={t('food.search')} />
      {!ready && <SkeletonRows count={6} />}
      {sectionsOf(listed).map((section) => (
        <CategorySection key={section.category} category={section.category}>
          {section.items.map((item) => (
            <TriedRow key={item.id} item={item} checked={isTicked(item)} onChange={tick} />
          ))}
        </CategorySection>
      ))}
    </ModalScreen>
  );
}
