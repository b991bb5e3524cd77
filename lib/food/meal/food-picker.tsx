/*
 * Lets the user search or browse the foods and toggle them for a meal, while the parent owns the
 * selection. The picker narrows the foods to those on offer, then hands them to the search results
 * when there is search text, or to the category rows when there is none. Both report a toggle
 * through the same `onToggle`. Neither is drawn until the food data is ready; skeleton rows stand
 * there meanwhile.
 */
import { useState } from 'react';
import { View } from 'react-native';

import type { FoodData } from '@/food/food-data';
import type { FoodItem } from '@/food/food-items';
import { isCalled, matchesSearch } from '@/food/food-labels';
import { useTranslation } from '@/i18n/i18n';
import { Chip } from '@/ui/form/chip';
import { FieldGroup } from '@/ui/form/field-group';
import { SearchBar } from '@/ui/form/search-bar';
import { SwitchRow } from '@/ui/form/switch-row';
import { AppText } from '@/ui/kit/app-text';
import { openScreen } from '@/ui/kit/open-screen';
import { SkeletonRows } from '@/ui/kit/skeleton-rows';
import { WrapRow } from '@/ui/kit/wrap-row';
import { useTheme } from '@/ui/theme/theme-context';

import { FoodChips } from './food-chips';
import { PickerCategories } from './picker-categories';

interface FoodPickerProps {
  food: FoodData;
  selected: readonly string[];
  onToggle: (id: string) => void;
}

/** Finds the foods of a meal, by name or by category. */
export function FoodPicker({ food, selected, onToggle }: FoodPickerProps) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const [search, setSearch] = useState('');
  const [onlyReady, setOnlyReady] = useState(true);

  // What is chosen always shows, so that it can be taken out again.
  const offered = food.items.filter(
    (item) => !item.hidden && (selected.includes(item.id) || !onlyReady || food.statusOf(item) !== 'notYet'),
  );
  // Spaces alone count as no search, so the categories stay.
  const wanted = search.trim();
  const choice = { offered, selected, onToggle };

  return (
    <View style={{ gap: space.md }}>
      <SearchBar value={search} onChangeText={setSearch} placeholder={t('food.search')} />
      <FieldGroup>
        <SwitchRow label={t('food.menu.onlyReady')} value={onlyReady} onChange={setOnlyReady} />
        {!food.ready && <SkeletonRows />}
        {food.ready && wanted !== '' && <SearchResults wanted={wanted} items={food.items} {...choice} />}
        {food.ready && wanted === '' && (
          <>
            {onlyReady && offered.length === 0 && <AppText muted>{t('food.menu.noneReady')}</AppText>}
            <PickerCategories items={food.items} {...choice} />
          </>
        )}
      </FieldGroup>
    </View>
  );
}

interface SearchResultsProps extends Omit<FoodPickerProps, 'food'> {
  wanted: string;
  /** All foods: what is kept back here is no new one. */
  items: readonly FoodItem[];
  /**
   * Has to hold the same objects as `items`, since the results compare foods by identity.
   */
  offered: readonly FoodItem[];
}

function SearchResults({ wanted, items, offered, selected, onToggle }: SearchResultsProps) {
  const { t } = useTranslation();
  // The search text for which hidden foods were asked for, not a plain flag: after "pea" was
  // opened, typing "pear" keeps its hidden matches back again. The empty start matches no search,
  // as `wanted` is never empty here.
  const [hiddenFor, setHiddenFor] = useState('');
  const matches = items.filter((item) => matchesSearch(item, wanted, t));
  // A chosen food stays in view even when it doesn't match the search.
  const shown = offered.filter((item) => selected.includes(item.id) || matches.includes(item));
  const hidden = matches.filter((item) => item.hidden && !shown.includes(item));
  const found = hiddenFor === wanted ? [...shown, ...hidden] : shown;
  const keptBack = matches.some((item) => !item.hidden);
  // Counts matches only, so a chosen food that stays in view doesn't silence the message. If the
  // only match is not ready and the switch is on, `keptBack` is true and the text is `noneReady`.
  // With no match at all it is `noResults`. If the only matches are hidden ones, nothing is
  // denied, because the chip that reveals them says enough.
  const denied = !matches.some((item) => found.includes(item)) && (keptBack || hidden.length === 0);
  return (
    <>
      {denied && <AppText muted>{t(keptBack ? 'food.menu.noneReady' : 'food.menu.noResults')}</AppText>}
      <WrapRow>
        <FoodChips items={found} selected={selected} onToggle={onToggle} />
        {hidden.length > 0 && hiddenFor !== wanted && (
          <Chip label={t('food.showHidden', { count: hidden.length })} onPress={() => setHiddenFor(wanted)} />
        )}
        {!items.some((item) => isCalled(item, wanted, t)) && (
          <Chip
            label={t('food.menu.addNew', { name: wanted })}
            icon="plus"
            onPress={() => openScreen({ pathname: '/food/edit', params: { name: wanted } })}
          />
        )}
      </WrapRow>
    </>
  );
}
