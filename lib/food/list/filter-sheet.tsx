/*
 * Offers status, category and view as groups of chips in a bottom sheet. It holds no state: a
 * pressed chip sends its one field through `onChange`, and the new filters, counts and total come
 * back as props. The list behind therefore changes at once, and the large button at the bottom has
 * nothing to apply and just closes the sheet.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { FOOD_CATEGORIES } from '@/food/catalog';
import { FOOD_STATUSES } from '@/food/food-status';
import { useTranslation } from '@/i18n/i18n';
import { BottomSheet } from '@/ui/form/bottom-sheet';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { WrapRow } from '@/ui/kit/wrap-row';
import { useTheme } from '@/ui/theme/theme-context';

import { FilterChip } from './filter-chip';
import { activeFilters, type FoodFilters, type StatusFilter } from './food-filters';
import { StatusPill } from './status-pill';

/**
 * `label` is a translation key and doubles as the React key. `as const` keeps the icon names and
 * keys as literal types.
 */
const VIEWS = [
  { grid: false, icon: 'viewList', label: 'food.view.list' },
  { grid: true, icon: 'viewGrid', label: 'food.view.grid' },
] as const;

interface FilterSheetProps {
  visible: boolean;
  onClose: () => void;
  /**
   * Also carries `hidden`, which has no chip here.
   */
  filters: FoodFilters;
  /**
   * Gets just the fields that change. The parent has to merge them over the present filters, or
   * choosing a status would drop the category and the view.
   */
  onChange: (change: Partial<FoodFilters>) => void;
  /**
   * These ignore the category and the search, so a chip may say 12 while the button below says 3.
   */
  counts: Record<StatusFilter, number>;
  /** How many foods the list shows now. */
  listed: number;
}

/** Every choice holds at once. */
export function FilterSheet({ visible, onClose, filters, onChange, counts, listed }: FilterSheetProps) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  // The title and buttons stay outside the scroll view, so they remain in reach when the chips
  // overflow. A `null` category stands for all of them and needs its own key and label. The clear
  // button appears once a status or category is chosen, and resets those two while the view stays
  // as it is.
  return (
    <BottomSheet visible={visible} onClose={onClose} label={t('food.filters.title')}>
      <AppText variant="title">{t('food.filters.title')}</AppText>
      <ScrollView style={styles.choices} contentContainerStyle={{ gap: space.md }}>
        <Choices title={t('food.filters.status')}>
          {(['all', ...FOOD_STATUSES] as const).map((status) => (
            <FilterChip
              key={status}
              label={t(status === 'all' ? 'food.all' : `food.status.${status}`)}
              count={counts[status]}
              lead={status !== 'all' && <StatusPill status={status} compact />}
              selected={status === filters.status}
              onPress={() => onChange({ status })}
            />
          ))}
        </Choices>
        <Choices title={t('food.filters.category')}>
          {[null, ...FOOD_CATEGORIES].map((category) => (
            <FilterChip
              key={category ?? 'all'}
              label={t(category ? `food.categories.${category}` : 'food.all')}
              selected={category === filters.category}
              onPress={() => onChange({ category })}
            />
          ))}
        </Choices>
        <Choices title={t('food.filters.view')}>
          {VIEWS.map(({ grid, icon, label }) => (
            <FilterChip
              key={label}
              label={t(label)}
              lead={<Icon name={icon} color={colors.text} />}
              selected={grid === filters.grid}
              onPress={() => onChange({ grid })}
            />
          ))}
        </Choices>
      </ScrollView>
      <View style={{ gap: space.sm }}>
        {activeFilters(filters) > 0 && (
          <ChunkyButton
            variant="secondary"
            label={t('food.filters.clear')}
            onPress={() => onChange({ status: 'all', category: null })}
          />
        )}
        <ChunkyButton label={t('food.filters.show', { count: listed })} onPress={onClose} />
      </View>
    </BottomSheet>
  );
}

/**
 * Each group is a radio group of its own, named by its title, so a screen reader doesn't take
 * status and category for one set of choices.
 */
function Choices({ title, children }: { title: string; children: ReactNode }) {
  const { space } = useTheme();
  return (
    <View style={{ gap: space.sm }}>
      <AppText variant="label" muted>
        {title}
      </AppText>
      <WrapRow role="radiogroup" aria-label={title}>
        {children}
      </WrapRow>
    </View>
  );
}

/**
 * A scroll view grows by default; without this it would take spare height even when its chips are
 * few.
 */
const styles = StyleSheet.create({
  choices: { flexGrow: 0 },
});
