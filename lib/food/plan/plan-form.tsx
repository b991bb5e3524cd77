/*
 * Form for one meal of a child's weekly plan: it shows the day, lets the foods be picked, and
 * saves or deletes the plan. The starting values are frozen on first render, while the edited menu
 * lives beside them in state; saving lays the second over the first. Both save and delete run
 * through `press`, write to the database, and then offer an undo in a toast.
 */
import { useState } from 'react';

import { useData } from '@/data/diary/data-context';
import type { Baby } from '@/data/records/baby';
import { deleteMealPlan, MEAL_PLANS, type MealPlanInput, restoreMealPlan } from '@/data/records/meal-plans';
import { saveForm } from '@/data/records/save-form';
import { parseDay } from '@/data/time/calendar-day';
import { asHeading, calendarText } from '@/data/time/calendar-text';
import { type Menu, MenuFields } from '@/food/meal/menu-fields';
import { useFoodData } from '@/food/use-food-data';
import { useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { useToast } from '@/ui/frame/toast-context';
import { useSaveAndClose } from '@/ui/frame/use-save-and-close';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';

interface PlanFormProps {
  baby: Baby;
  /** With an id when it is stored already. The form starts from it, and doesn't follow it. */
  initial: Omit<MealPlanInput, 'babyId'>;
}

/** A meal of the weekly plan. */
export function PlanForm({ baby, initial }: PlanFormProps) {
  const { t, language } = useTranslation();
  const { readOnly, write } = useData();
  const { showToast } = useToast();
  const food = useFoodData(baby);
  const { press, close } = useSaveAndClose();
  // The state has no setter, so later changes to `initial` never reach the form. `saveForm` gets
  // this object as the starting point next to the edited copy, so it must stay exactly as the form
  // opened.
  const [untouched] = useState({ ...initial, babyId: baby.id });
  // Without an `id` the plan is new: the title says so and the delete button is left out.
  const { id, day } = untouched;
  const [menu, setMenu] = useState<Menu>(untouched);
  const [attempted, setAttempted] = useState(false);

  async function save() {
    setAttempted(true);
    // At least one picked id must be in the food list; an empty menu, or one holding only ids the
    // list lacks, isn't saved. `attempted` is set before this check, so `MenuFields` learns of the
    // try even when nothing is written.
    if (!menu.foods.some((foodId) => food.byId.has(foodId))) return;
    const undo = await write((db) => saveForm(db, MEAL_PLANS, untouched, { ...untouched, ...menu }));
    // Removed elsewhere in this very moment: the screen closes by itself.
    if (!undo) return;
    close();
    showToast(t('plan.saved'), () => write(undo));
  }

  /** The screen closes by itself once its plan is gone. */
  async function remove(planId: string) {
    await write((db) => deleteMealPlan(db, planId));
    showToast(t('plan.deleted'), () => write((db) => restoreMealPlan(db, planId)));
  }

  return (
    <ModalScreen
      title={t(id ? 'plan.editTitle' : 'plan.newTitle')}
      writes="form"
      footer={<ChunkyButton label={t('common.save')} locked={!food.ready} onPress={() => press(save)} />}
    >
      <AppText variant="bodyBold" muted>
        {asHeading(calendarText(parseDay(day), 'weekdayAndDate', language), language)}
      </AppText>
      <MenuFields
        food={food}
        menu={menu}
        onChange={setMenu}
        invitation={{ title: t('plan.emptyTitle'), message: t('plan.pickHint') }}
        attempted={attempted}
      />
      {id && (
        <ChunkyButton
          variant="destructive"
          label={t('plan.delete')}
          disabled={readOnly}
          onPress={() => press(() => remove(id))}
        />
      )}
    </ModalScreen>
  );
}
