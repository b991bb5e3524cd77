/*
 * The food tab puts the child's age and stage on top, then suggestions, progress, links and the
 * full food list. `useFoodData` feeds all the cards that need foods, and skeletons stand in for
 * them until it is ready. The suggestions and the list share one handler for marking a food as
 * tried. A bar with the main actions floats above the scrolling content unless the data is
 * read-only, and its measured height decides how much room is left below.
 */
import { useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, View, type ViewInstance } from 'react-native';

import { useData } from '@/data/diary/data-context';
import type { Baby } from '@/data/records/baby';
import { toDay } from '@/data/time/calendar-day';
import { formatAge } from '@/data/time/format-time';
import { correctedAgeSince, correctedBirthDate, textureStage } from '@/food/baby-age';
import { FoodDisclaimer } from '@/food/food-disclaimer';
import { FoodList } from '@/food/list/food-list';
import { useQuickTried } from '@/food/meal/use-quick-tried';
import { useFoodData } from '@/food/use-food-data';
import { useTranslation } from '@/i18n/i18n';
import { FloatingBar } from '@/ui/frame/floating-bar';
import { useToastObstacle } from '@/ui/frame/toast-context';
import { TopSafeArea } from '@/ui/frame/top-safe-area';
import { useScreenFocused } from '@/ui/frame/use-screen-focused';
import { useTabBarHeight } from '@/ui/frame/use-tab-bar-height';
import { AppText } from '@/ui/kit/app-text';
import { SkeletonCards } from '@/ui/kit/skeleton-cards';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';

import { FoodButtons } from './food-buttons';
import { AllergensCard, PlanCard, StashCard } from './link-cards';
import { StageCard } from './stage-card';
import { Suggestions } from './suggestions';
import { VarietyCard } from './variety-card';

/** How far the baby is with solids, what to try next, and all foods. */
export function FoodTab({ baby }: { baby: Baby }) {
  const { t } = useTranslation();
  const { minTouch, space } = useTheme();
  const { readOnly } = useData();
  const food = useFoodData(baby);
  const onTried = useQuickTried();
  const now = new Date(useMinute());
  const opened = useOnceOpened();
  const scroll = useRef<ScrollViewInstance>(null);
  const list = useRef<ViewInstance>(null);
  // A first guess, one touch height plus padding above and below, until `FloatingBar` reports its
  // real height through `setBarHeight`.
  const [barHeight, setBarHeight] = useState(minTouch + 2 * space.sm);
  // Zero when read-only, as no bar is drawn then. The same number lifts toasts above the bar and
  // pads the end of the scroll content, so the last card can be scrolled clear of it.
  const barRoom = readOnly ? 0 : space.md + barHeight;
  useToastObstacle(useTabBarHeight() + barRoom);

  // The stage also places the stash card: above the stage card while the baby has milk only,
  // further down among the other links afterwards.
  const stage = textureStage(food.age);
  const preterm = correctedBirthDate(baby.birthDate, baby.gestationWeeks, now) !== null;
  const corrected = correctedAgeSince(baby.birthDate, baby.gestationWeeks, now);
  const about = [baby.name, formatAge(baby.birthDate, now)];
  // Only with a corrected age does the line under the title get a third part, after name and age.
  if (corrected) about.push(t('baby.correctedAge', { age: formatAge(corrected, now) }));

  /** The results would stand behind the keyboard. */
  function liftSearch() {
    // `y` is the list's offset inside the scroll content, and one gap less leaves a little air
    // above it. The wrapper has `collapsable={false}` so that a native view exists to be measured.
    // Without either ref nothing happens.
    list.current?.measure((_x, y) => scroll.current?.scrollTo({ y: y - space.md, animated: false }));
  }

  return (
    <TopSafeArea style={styles.fill}>
      <ScrollView
        ref={scroll}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ gap: space.md, padding: space.md, paddingBottom: barRoom + space.lg }}
      >
        <View style={{ padding: space.sm }}>
          <AppText role="heading" variant="display">
            {t('food.title')}
          </AppText>
          <AppText variant="caption" muted>
            {about.join(' · ')}
          </AppText>
        </View>
        {stage === 'milkOnly' && <StashCard />}
        <StageCard stage={stage} preterm={preterm} />
        {food.ready ? (
          <>
            <Suggestions food={food} onTried={onTried} />
            <VarietyCard food={food} />
            <AllergensCard food={food} />
            <PlanCard babyId={baby.id} today={toDay(now)} />
            {stage !== 'milkOnly' && <StashCard />}
            <View ref={list} collapsable={false}>
              {opened && <FoodList food={food} onTried={onTried} onSearch={liftSearch} />}
            </View>
          </>
        ) : (
          <SkeletonCards />
        )}
        <FoodDisclaimer />
      </ScrollView>
      {!readOnly && (
        <FloatingBar onHeight={setBarHeight}>
          <FoodButtons />
        </FloatingBar>
      )}
    </TopSafeArea>
  );
}

/** The tab is drawn ahead while the home is in use, which is no time for a list of all foods. */
function useOnceOpened(): boolean {
  const focused = useScreenFocused();
  const [opened, setOpened] = useState(false);
  // Setting state while rendering makes React render again at once, before anything is shown; the
  // `!opened` check keeps that from looping. It is never set back, so the list stays mounted when
  // the tab loses focus.
  if (focused && !opened) setOpened(true);
  return opened;
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
});
