/*
 * Puts the child tab together from a header and a column of tiles. A live query supplies growth,
 * firsts and health in one go, and a clock that moves by the minute supplies the time. Until the
 * diary has been read a placeholder stands in for the tiles, and `BabyContent` takes over once it
 * is there.
 */
import { ScrollView, StyleSheet } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import type { Baby } from '@/data/records/baby';
import { useTranslation } from '@/i18n/i18n';
import { useToastObstacle } from '@/ui/frame/toast-context';
import { TopSafeArea } from '@/ui/frame/top-safe-area';
import { useTabBarHeight } from '@/ui/frame/use-tab-bar-height';
import { NavRow } from '@/ui/kit/nav-row';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';

import { type ChildDiary, readChildDiary } from './child-diary';
import { ChildHeader } from './child-header';
import { ChildPlaceholder } from './child-placeholder';
import { DevelopmentTiles } from './development-tiles';
import { GrowthTile } from './growth-tile';
import { HealthTiles } from './health-tiles';
import { MemoryTiles } from './memory-tiles';

/** The child tab of a born baby: each area in a word or a number, and the way into it. */
export function BabyScreen({ baby }: { baby: Baby }) {
  const { space } = useTheme();
  // One time for the whole screen, so the age in the header and the tiles agree.
  const now = new Date(useMinute());
  // Undefined until the first read is done. The baby's id is a dependency, so switching babies
  // reads the other diary.
  const diary = useLiveQuery((db) => readChildDiary(db, baby.id), [baby.id]);
  // Reports the height of the tab bar as an obstacle for toasts, so that they keep clear of it.
  useToastObstacle(useTabBarHeight());
  // The header is drawn from the start, but its actions wait for the diary. An empty diary still
  // counts as read: its lists are empty, yet the object is there.
  return (
    <TopSafeArea style={styles.fill}>
      <ScrollView contentContainerStyle={{ gap: space.lg, padding: space.md, paddingBottom: space.xl }}>
        <ChildHeader baby={baby} now={now} actions={diary !== undefined} />
        {diary ? <BabyContent baby={baby} diary={diary} now={now} /> : <ChildPlaceholder />}
      </ScrollView>
    </TopSafeArea>
  );
}

/** Photos and achievements are read only once these stand. */
function BabyContent({ baby, diary, now }: { baby: Baby; diary: ChildDiary; now: Date }) {
  const { t } = useTranslation();
  // The row at the end needs both: fewer than two babies and the right to write, since it invites
  // the user to add one.
  const { babies, readOnly } = useData();
  return (
    <>
      <GrowthTile baby={baby} growth={diary.growth} />
      <DevelopmentTiles baby={baby} firsts={diary.firsts} now={now} />
      <HealthTiles baby={baby} health={diary.health} now={now} />
      <MemoryTiles baby={baby} now={now} />
      {/* With a single baby the header has no button that leads there. */}
      {babies.length < 2 && !readOnly && (
        <NavRow icon="baby" title={t('babies.title')} hint={t('babies.add')} href="/babies" />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
});
