/*
 * One line of the shopping list: a check row with the food's name, struck through and muted once
 * ticked. It keeps no state, so the tick changes only when the parent answers `onChange` with a
 * new `ticked`. The number of meals appears from two upwards, since a single one needs no telling.
 */
import { StyleSheet } from 'react-native';

import { CheckMark, CheckRow } from '@/food/check-row';
import { foodName } from '@/food/food-labels';
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';

import type { ShoppingItem } from './shopping-list';

interface ShoppingRowProps extends ShoppingItem {
  ticked: boolean;
  onChange: (ticked: boolean) => void;
}

export function ShoppingRow({ item, times, ticked, onChange }: ShoppingRowProps) {
  const { t } = useTranslation();
  const name = foodName(item, t);
  return (
    <CheckRow label={name} checked={ticked} onPress={() => onChange(!ticked)}>
      <CheckMark checked={ticked} square />
      <AppText variant="bodyBold" muted={ticked} style={[styles.name, ticked && styles.bought]}>
        {name}
      </AppText>
      {times > 1 && (
        <AppText variant="caption" muted>
          {t('plan.times', { count: times })}
        </AppText>
      )}
    </CheckRow>
  );
}

const styles = StyleSheet.create({
  name: { flex: 1, minWidth: 0 },
  bought: { textDecorationLine: 'line-through' },
});
