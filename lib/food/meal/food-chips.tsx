/*
 * Turns foods into toggle chips with translated names. It holds no selection of its own: a press
 * only reports the food's id to `onToggle`. The chips come back as a bare array, so the parent has
 * to lay them out.
 */
import type { FoodItem } from '@/food/food-items';
import { foodName } from '@/food/food-labels';
import { useTranslation } from '@/i18n/i18n';
import { Chip } from '@/ui/form/chip';
import { useTheme } from '@/ui/theme/theme-context';

interface FoodChipsProps {
  items: readonly FoodItem[];
  selected: readonly string[];
  /** What the chosen ones show. */
  icon?: 'check' | 'close';
  onToggle: (id: string) => void;
}

export function FoodChips({ items, selected, icon = 'check', onToggle }: FoodChipsProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  // Only a chosen chip gets this. For the others `false` is spread, which adds no props.
  const chosenLook = { icon, tone: colors.activity.feed };
  return items.map((item) => {
    const chosen = selected.includes(item.id);
    return (
      <Chip
        key={item.id}
        label={foodName(item, t)}
        selected={chosen}
        {...(chosen && chosenLook)}
        onPress={() => onToggle(item.id)}
      />
    );
  });
}
