/*
 * Lists what is left to do today as strips under a tile that counts them. `useHealth` reads the
 * health records and derives doses and visits from them, `forTodayItems` makes the rows of these
 * and of today's entries, and each `Row` opens the screen its item names. The list starts folded
 * and can be opened with a button.
 */
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { useLaterQuery } from '@/data/diary/live-query';
import type { Entry } from '@/data/entry/entry';
import type { Baby } from '@/data/records/baby';
import { listEntriesOfKinds, listToothEntries } from '@/data/records/entries';
import { latestNow } from '@/data/time/dates';
import { buildSchedule, scheduleReminders } from '@/health/calendar/schedule';
import { medicineReminders } from '@/health/medicines/dose-reminders';
import { plannedMeds } from '@/health/medicines/medicine-plans';
import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { useSettings } from '@/settings/settings';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { IconColumn } from '@/ui/kit/icon-column';
import { openScreen } from '@/ui/kit/open-screen';
import { tuckedStrip } from '@/ui/kit/tucked-strip';
import { useTheme } from '@/ui/theme/theme-context';

import { type ForTodayItem, forTodayItems } from './home-for-today';
import { HomeTile } from './home-tile';

/**
 * How many rows show before the list is opened.
 */
const FOLDED = 3;

interface HomeForTodayListProps {
  baby: Baby;
  now: number;
  today: readonly Entry[];
}

/** What is still to be done today, under the count of it. */
export function HomeForTodayList({ baby, now, today }: HomeForTodayListProps) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const [expanded, setExpanded] = useState(false);
  // The hooks all run before the return for an empty list below, since their order must be the
  // same in each render.
  const health = useHealth(baby, now);
  const items = forTodayItems({ baby, now, today, ...health }, t);
  if (items.length === 0) return null;

  // Items that are done stay among the rows but don't count here. With tummy time at its goal and
  // nothing else, the tile says that all is done above one row.
  const open = items.filter((item) => !item.done).length;
  // With five items, three show and the button offers all five, done ones included. Once expanded,
  // both lengths are equal and the button is gone; nothing here folds the list again.
  const shown = expanded ? items : items.slice(0, FOLDED);
  return (
    <View>
      <HomeTile
        kind="health"
        icon="history"
        label={t('home.forToday')}
        value={open > 0 ? t('home.pendingCount', { count: open }) : t('home.allDone')}
      />
      {shown.map((item, index) => (
        <Row key={item.key} item={item} depth={index + 1} />
      ))}
      {shown.length < items.length && (
        <ChunkyButton
          variant="secondary"
          label={t('home.seeAll', { count: items.length })}
          onPress={() => setExpanded(true)}
          style={{ marginTop: space.sm }}
        />
      )}
    </View>
  );
}

/** The health entries and the teeth, with what they leave due; nothing until they are read. */
function useHealth({ id: babyId, birthDate, medical }: Baby, now: number) {
  const { vaccineCountry } = useSettings();
  // Both reads end up in one list, because the night brushing needs the teeth while the doses and
  // visits come from health entries. The baby's id is the dependency, so another baby means
  // another read.
  const health = useLaterQuery(
    async (db) => [
      ...(await listEntriesOfKinds(db, babyId, ['health'])),
      ...(await listToothEntries(db, babyId)),
    ],
    [babyId],
  );
  // Tummy time doesn't depend on this read, so the list can already show while appointments,
  // brushing, doses and visits are still absent.
  if (!health) return { health: [], doses: [], visits: [] };
  // The schedule is built from the same entries as the reminders, so what was logged and what is
  // due can't come from two different reads.
  const schedule = buildSchedule(birthDate, health, now, vaccineCountry);
  return {
    health,
    // `now` is the start of the minute, and a dose that was given since has to count.
    doses: medicineReminders(health, latestNow(now).getTime(), plannedMeds(medical)),
    visits: scheduleReminders(schedule, health, now),
  };
}

/**
 * `depth` starts at 1 for the first row, counted down from the tile, and goes to `tuckedStrip`
 * with the soft colour of the item's kind.
 */
function Row({ item, depth }: { item: ForTodayItem; depth: number }) {
  const theme = useTheme();
  const { colors, space } = theme;
  const { fontScale } = useWindowDimensions();
  // The kind of an item picks its colours here; it needn't be the kind of entry that the row
  // opens.
  const palette = colors.activity[item.kind];
  // The title may take two lines at the normal font size, and more when the system enlarges text:
  // a scale of 1.3 gives 2.6, rounded up to 3.
  const look = [tuckedStrip(theme, palette.soft, depth), { gap: space.md }];
  return (
    <Pressable
      role="button"
      onPress={() => openScreen(item.target)}
      style={({ pressed }) => [styles.row, look, pressed && styles.pressed]}
    >
      <IconColumn>
        <Icon name={item.icon} color={palette.on} />
      </IconColumn>
      <View style={styles.texts}>
        <AppText variant="bodyBold" color={palette.on} numberOfLines={Math.ceil(2 * fontScale)}>
          {item.title}
        </AppText>
        <AppText variant="caption" color={item.alert ? colors.danger : palette.onMuted}>
          {item.detail}
        </AppText>
      </View>
      <Icon name="chevronRight" color={palette.onMuted} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
  pressed: { opacity: 0.7 },
});
