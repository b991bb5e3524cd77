/*
 * Shows one container of stored milk: its amount and place, the day it was pumped and how long it
 * keeps. Amount, dates and status arrive ready in the item; the row only formats and colours them.
 * Its button opens the feed form at the milk section and passes the id of the pump entry as stash,
 * so that the form knows which container is meant.
 */
import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { calendarText } from '@/data/time/calendar-text';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { useTheme } from '@/ui/theme/theme-context';

import type { StashItem } from './stash';

/** A container of milk, with the way to the bottle that it fills. */
export function StashRow({ item }: { item: StashItem }) {
  const { t, language } = useTranslation();
  // A diary that is read-only shows the row without its button.
  const { readOnly } = useData();
  const { formatVolume } = useSettings();
  const { colors, space } = useTheme();

  const { entry, ml, place, pumpedAt, expiresAt, status } = item;
  const statusColor = { ok: colors.textMuted, soon: colors.primary, expired: colors.danger }[status];
  const day = (date: Date) => calendarText(date, 'dayAndMonth', language);

  // The non-breaking space ties the dot to the pumping date, so a line can break only after the
  // dot. The status is nested text and flows on in the same paragraph, in its own colour.
  return (
    <View style={{ gap: space.xs }}>
      <View style={[styles.heading, { gap: space.md }]}>
        <AppText variant="bodyBold" style={styles.title}>
          {`${formatVolume(ml)} · ${t(`stash.place.${place}`)}`}
        </AppText>
        {!readOnly && (
          <ChunkyButton
            variant="secondary"
            label={t('stash.use')}
            onPress={() =>
              router.navigate({ pathname: '/entry/feed', params: { section: 'milk', stash: entry.id } })
            }
          />
        )}
      </View>
      <AppText variant="caption" muted>
        {`${t('stash.pumped', { date: day(pumpedAt) })}\u00A0· `}
        <AppText variant="caption" color={statusColor}>
          {t(`stash.status.${status}`, { date: day(expiresAt) })}
        </AppText>
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  // With large text the button goes below.
  heading: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  title: { flexGrow: 1, flexShrink: 1, flexBasis: '45%' },
});
