/*
 * Shows the foods by category under a search bar, and owns the search text, the filters and
 * whether the filter sheet is open. On a render the foods pass through the filters and then the
 * search. The count, the sheet and the message for no results use that fresh list, while the rows
 * are drawn from a deferred copy and may lag behind it. The sheet and the button for hidden foods
 * both write to the same filters, by merging.
 */
import { useDeferredValue, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { CategorySection } from '@/food/category-section';
import type { FoodData } from '@/food/food-data';
import { type FoodItem, sectionsOf } from '@/food/food-items';
import { matchesSearch } from '@/food/food-labels';
import { harmIn } from '@/food/harm';
import type { QuickTried } from '@/food/meal/use-quick-tried';
import { useTranslation } from '@/i18n/i18n';
import { SearchBar } from '@/ui/form/search-bar';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { WrapRow } from '@/ui/kit/wrap-row';
import { useTheme } from '@/ui/theme/theme-context';

import { FilterSheet } from './filter-sheet';
import { activeFilters, filterFoods, NO_FILTERS, statusCounts } from './food-filters';
import { FoodRow } from './food-row';
import { FoodTile } from './food-tile';

/**
 * What the rows are drawn from on the first render, so the search bar shows before the foods do.
 */
const NOTHING: readonly FoodItem[] = [];
/** Of the window. A list that shrank below it would pull the search bar away from under the thumb. */
const LEAST_HEIGHT = 0.7;

interface FoodListProps {
  food: FoodData;
  /**
   * With `null`, no row gets a quick button.
   */
  onTried: QuickTried | null;
  /** The first letter of a search is typed. */
  onSearch: () => void;
}

/** All foods, with search and filters. */
export function FoodList({ food, onTried, onSearch }: FoodListProps) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const { height } = useWindowDimensions();
  const [search, setSearch] = useState('');
  const [filters, setFilters] = useState(NO_FILTERS);
  const [filtering, setFiltering] = useState(false);

  // The search works within the filters: while the hidden foods are shown, it finds only hidden
  // ones.
  const listed = filterFoods(food, filters).filter((item) => matchesSearch(item, search, t));
  // The rows follow when there is time: neither the keyboard nor the top of the tab waits for them.
  const drawn = useDeferredValue(listed, NOTHING);
  // Counts all hidden foods, whatever the search or category. The button below also stays while
  // `hidden` is on, even at 0, as it is the way back once the last food is no longer hidden.
  const hiddenCount = food.items.filter((item) => item.hidden).length;

  // Compares with the text before this change, so typing "a" and then "ap" calls `onSearch` once.
  // Clearing the field and typing again calls it anew.
  function type(text: string) {
    if (search === '') onSearch();
    setSearch(text);
  }

  return (
    <View style={{ gap: space.md, minHeight: LEAST_HEIGHT * height }}>
      <SearchBar
        value={search}
        onChangeText={type}
        placeholder={t('food.search')}
        count={listed.length}
        onFilters={() => setFiltering(true)}
        activeFilters={activeFilters(filters)}
        palette={colors.activity.feed}
      />
      <Sections items={drawn} grid={filters.grid} food={food} onTried={onTried} />
      {listed.length === 0 && (
        <AppText muted style={[styles.nothing, { padding: space.lg }]}>
          {t('food.noResults')}
        </AppText>
      )}
      {(filters.hidden || hiddenCount > 0) && (
        <ChunkyButton
          variant="secondary"
          label={filters.hidden ? t('food.all') : t('food.showHidden', { count: hiddenCount })}
          onPress={() => setFilters({ ...filters, hidden: !filters.hidden })}
        />
      )}
      <FilterSheet
        visible={filtering}
        onClose={() => setFiltering(false)}
        filters={filters}
        onChange={(change) => setFilters({ ...filters, ...change })}
        counts={statusCounts(food)}
        listed={listed.length}
      />
    </View>
  );
}

/**
 * The same food data and quick action as the list, without the search callback.
 */
interface SectionsProps extends Omit<FoodListProps, 'onSearch'> {
  items: readonly FoodItem[];
  grid: boolean;
}

/**
 * Takes its items from the deferred list but asks the current `food` for status, stats and harm.
 * Tiles get neither stats nor `onTried`, so logging with one press exists in the rows alone.
 * There, a food that is itself under suspicion, or that holds a suspected allergen, gets `null` in
 * its place.
 */
function Sections({ items, grid, food, onTried }: SectionsProps) {
  return sectionsOf(items).map((section) => (
    <CategorySection key={section.category} category={section.category} bare={grid}>
      {grid ? (
        <WrapRow>
          {section.items.map((item) => (
            <FoodTile key={item.id} item={item} status={food.statusOf(item)} />
          ))}
        </WrapRow>
      ) : (
        section.items.map((item) => (
          <FoodRow
            key={item.id}
            item={item}
            status={food.statusOf(item)}
            stats={food.stats.get(item.id)}
            // What has hurt is logged in a meal, where it is warned of.
            onTried={harmIn(item, food.harm) ? null : onTried}
          />
        ))
      )}
    </CategorySection>
  ));
}

const styles = StyleSheet.create({
  nothing: { textAlign: 'center' },
});
