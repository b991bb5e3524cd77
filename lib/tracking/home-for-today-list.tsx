/*
 * Lists what the baby's day still asks for, as a header card with rows tucked under it. The
 * moment, the baby and today's entries come from the caller; the longer health history is read
 * here and is empty at first, so the items are worked out again once it arrives. forTodayItems
 * makes the items, and the list only counts, folds and draws them. A press on a row opens the
 * item's target.
 */
import { router } from 'expo-router';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import type { Baby } from '@/data/baby';
import { listEntriesOfKinds, listToothEntries } from '@/data/entries';
import type { Entry } from '@/data/entry';
import { NOTHING_DUE } from '@/health/health-reminders';
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { useTheme } from '@/ui/theme/theme-context';

import { useLaterQuery } from './home-diary';
import { type ForTodayItem, forTodayItems } from './home-for-today';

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
  const health = useHealthHistory(baby.id);
  const items = forTodayItems({ baby, now, today, health, ...NOTHING_DUE }, t);
  // Must follow the hooks above. Without items the header goes too, so "all done" appears only
  // where there was something to do.
  if (items.length === 0) return null;

  // Counted over all items, not just the visible ones: of 5 items with 2 done the header says 3,
  // while the folded list shows the first 3 and the button offers all 5. Once unfolded, the list
  // stays so until it is unmounted.
  const open = items.filter((item) => !item.done).length;
  const shown = expanded ? items : items.slice(0, FOLDED);
  return (
    <View>
      <Header text={open > 0 ? t('home.pendingCount', { count: open }) : t('home.allDone')} />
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

/** The health entries and the teeth; none until they are read. */
function useHealthHistory(babyId: string): readonly Entry[] {
  // The health entries come first and the teeth after them, not merged by time, so a reader of
  // this list can't take its order for that of the days. Another baby's id runs the query again.
  const history = useLaterQuery(
    async (db) => [
      ...(await listEntriesOfKinds(db, babyId, ['health'])),
      ...(await listToothEntries(db, babyId)),
    ],
    [babyId],
  );
  return history ?? [];
}

function Header({ text }: { text: string }) {
  const { t } = useTranslation();
  const { colors, radius, space } = useTheme();
  const palette = colors.activity.health;
  return (
    <Card background={palette.base} style={[styles.row, { gap: space.md, borderRadius: radius.xl }]}>
      <IconBubble name="history" palette={palette} size="lg" onColor />
      <View style={styles.texts}>
        <AppText role="heading" variant="label" color={palette.onMuted}>
          {t('home.forToday')}
        </AppText>
        <AppText variant="display" color={palette.on}>
          {text}
        </AppText>
      </View>
    </Card>
  );
}

/** Tucked under what is above it. */
function Row({ item, depth }: { item: ForTodayItem; depth: number }) {
  const { colors, radius, space } = useTheme();
  const palette = colors.activity[item.kind];
  // The negative margin pulls the row up behind the rounded corners above it, and the top padding
  // gives the same length back, so that the content isn't covered. With a radius of 24 and a small
  // space of 8 it would move up 24 and pad 32. The falling zIndex keeps each row beneath the one
  // before.
  const look = {
    zIndex: -depth,
    gap: space.md,
    marginTop: -radius.xl,
    paddingTop: radius.xl + space.sm,
    paddingBottom: space.sm,
    paddingHorizontal: space.lg,
    borderBottomLeftRadius: radius.xl,
    borderBottomRightRadius: radius.xl,
    backgroundColor: palette.soft,
  };
  return (
    <Pressable
      role="button"
      onPress={() => router.push(item.target)}
      style={({ pressed }) => [styles.row, look, pressed && styles.pressed]}
    >
      <Icon name={item.icon} color={palette.on} />
      <View style={styles.texts}>
        <AppText variant="bodyBold" color={palette.on} numberOfLines={2}>
          {item.title}
        </AppText>
        <AppText variant="caption" color={item.alert ? colors.danger : palette.onMuted} numberOfLines={2}>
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
