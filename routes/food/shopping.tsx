/*
 * Turns the meals planned in one week for the family's children into a shopping list that can be
 * ticked off and shared. Plans and ticks come from two live queries over the same Monday; the
 * plans make the list, the ticks only mark its rows. A tick is written to the database and comes
 * back through its query, so no copy of it is held in the screen.
 */
import { useLocalSearchParams } from 'expo-router';

import { useData } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import { listMealPlansOf } from '@/data/records/meal-plans';
import { listShoppingChecks, setShoppingCheck } from '@/data/records/shopping-checks';
import { parseDay } from '@/data/time/calendar-day';
import { CategorySection } from '@/food/category-section';
import { shoppingList, shoppingText } from '@/food/plan/shopping-list';
import { ShoppingRow } from '@/food/plan/shopping-row';
import { ShoppingWarnings } from '@/food/plan/shopping-warnings';
import { realDay, weekDays } from '@/food/plan/week';
import { useFoodData } from '@/food/use-food-data';
import { useTranslation } from '@/i18n/i18n';
import { shareText } from '@/platform/share/share-text';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { ReadOnlyLock } from '@/ui/frame/read-only-lock';
import { useToast } from '@/ui/frame/toast-context';
import { useAttempt } from '@/ui/frame/use-attempt';
import { useOneAtATime } from '@/ui/frame/use-one-at-a-time';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { EmptyBlock } from '@/ui/kit/empty-block';
import { SkeletonRows } from '@/ui/kit/skeleton-rows';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';

export default function ShoppingScreen() {
  const { from } = useLocalSearchParams<{ from?: string }>();
  const { t } = useTranslation();
  const { space } = useTheme();
  const { babies, write } = useData();
  const { ready, familyId, byId } = useFoodData();
  const { showToast } = useToast();
  const run = useOneAtATime();
  const attempt = useAttempt();
  // Matters only without a usable `from`; the list then moves to the new week by itself.
  const now = useMinute();

  const day = realDay(from);
  // A missing or unreal day falls back to the current week. A day within the week is enough, as
  // the Monday is taken from the result.
  const week = weekDays(day ? parseDay(day) : new Date(now));
  const [monday] = week;
  // One list serves the whole family, so the plans of siblings are added together, while babies of
  // other families stay out.
  const children = babies.filter((baby) => baby.familyId === familyId);
  const babyIds = children.map(({ id }) => id);
  // The joined ids are part of the key, so the query runs again when a child joins or leaves the
  // family.
  const plans = useLiveQuery(
    (db) => listMealPlansOf(db, babyIds, monday, week[6]),
    [`${babyIds.join()} ${monday}`],
  );
  // Ticks belong to family and Monday, not to a child, and each week starts with its own.
  const ticked = useLiveQuery((db) => listShoppingChecks(db, familyId, monday), [`${familyId} ${monday}`]);

  // Null until foods, plans and ticks are all there; an empty list means that nothing is needed.
  // The skeleton and the empty block below rely on that difference, and rows don't appear unticked
  // first and then jump.
  const list = ready && plans && ticked ? shoppingList(plans, byId) : null;
  // `on` is the state to store, not a toggle, so repeating a call leads to the same result.
  const tick = (id: string, on: boolean) => write((db) => setShoppingCheck(db, familyId, monday, id, on));

  async function share(text: string) {
    // Only a copied text needs a word, since nothing else on the screen would tell of it.
    if ((await shareText(text)) === 'copied') showToast(t('plan.copied'));
  }

  // Sharing goes through `run`, ticking through `attempt`. The warnings name the child only when
  // there is more than one, and they stay outside the lock that holds the rows.
  return (
    <ModalScreen
      title={t('plan.shoppingTitle')}
      help={t('plan.shoppingIntro')}
      writes="inline"
      footer={
        list &&
        list.size > 0 && (
          <ChunkyButton
            label={t('plan.share')}
            onPress={() => void run(() => share(shoppingText(list, t)))}
          />
        )
      }
    >
      {!list && <SkeletonRows />}
      {list?.size === 0 && (
        <EmptyBlock
          fill
          icon="food"
          kind="feed"
          title={t('plan.shoppingEmptyTitle')}
          message={t('plan.shoppingEmpty')}
        />
      )}
      {list &&
        children.map((baby) => (
          <ShoppingWarnings key={baby.id} baby={baby} plans={plans ?? []} named={children.length > 1} />
        ))}
      <ReadOnlyLock style={{ gap: space.lg }}>
        {[...(list ?? [])].map(([category, needed]) => (
          <CategorySection key={category} category={category}>
            {needed.map(({ item, times }) => (
              <ShoppingRow
                key={item.id}
                item={item}
                times={times}
                ticked={ticked?.includes(item.id) ?? false}
                onChange={(on) => void attempt(() => tick(item.id, on))}
              />
            ))}
          </CategorySection>
        ))}
      </ReadOnlyLock>
    </ModalScreen>
  );
}
