import { router } from 'expo-router';

import { useData } from '@/data/diary/data-context';
import {
  deleteFamilyFood,
  restoreFamilyFood,
  setCatalogFoodHidden,
  setFamilyFoodHidden,
  setFoodTriedBefore,
} from '@/data/records/family-foods';
import type { FoodData } from '@/food/food-data';
import { type FoodItem, foodRef, ownRowId } from '@/food/food-items';
import { useTranslation } from '@/i18n/i18n';
import { ActionRow } from '@/ui/form/action-row';
import { FieldGroup } from '@/ui/form/field-group';
import { SwitchRow } from '@/ui/form/switch-row';
import { ReadOnlyLock } from '@/ui/frame/read-only-lock';
import { useToast } from '@/ui/frame/toast-context';
import { useOneAtATime } from '@/ui/frame/use-one-at-a-time';

/** What the family notes on a food. Each switch writes at once. */
export function FoodSettings({ item, food: { baby, familyId } }: { item: FoodItem; food: FoodData }) {
  const { t } = useTranslation();
  const { write } = useData();
  const { showToast } = useToast();
  const run = useOneAtATime();
  const rowId = ownRowId(item.id);

  const markTried = (tried: boolean) =>
    write((db) => setFoodTriedBefore(db, foodRef(item, familyId), baby.id, tried));

  const hide = (hidden: boolean) =>
    write((db) =>
      rowId ? setFamilyFoodHidden(db, rowId, hidden) : setCatalogFoodHidden(db, familyId, item.id, hidden),
    );

  /** The screen closes by itself once its food is gone. */
  async function remove(id: string) {
    await write((db) => deleteFamilyFood(db, id));
    showToast(t('food.deleted'), () => write((db) => restoreFamilyFood(db, id)));
  }

  return (
    <ReadOnlyLock>
      <FieldGroup>
        <SwitchRow
          label={t('food.detail.triedBefore')}
          value={item.triedBy.includes(baby.id)}
          onChange={(tried) => void run(() => markTried(tried), 'tried')}
        />
        <SwitchRow
          label={t('food.detail.showInList')}
          value={!item.hidden}
          onChange={(shown) => void run(() => hide(!shown), 'shown')}
        />
        {rowId && (
          <>
            <ActionRow
              icon="edit"
              title={t('food.detail.edit')}
              onPress={() => router.replace({ pathname: '/food/edit', params: { id: rowId } })}
            />
            <ActionRow
              icon="trash"
              title={t('food.detail.delete')}
              danger
              onPress={() => void run(() => remove(rowId))}
            />
          </>
        )}
      </FieldGroup>
    </ReadOnlyLock>
  );
}
