/*
 * Draws an entry of the timeline as a card with its time, description, note and photos. The header
 * line is put together from the clock times, a photo count and the author. Below it stands the
 * description, which ticks while the entry runs and is worked out once per render otherwise.
 * Pressing the text opens the editor for the entry's kind, if that kind has one.
 */
import type { Href } from 'expo-router';
import { StyleSheet, View } from 'react-native';

import { describeEntry } from '@/data/entry/describe-entry';
import type { Entry } from '@/data/entry/entry';
import { isRunning } from '@/data/entry/timer-measures';
import { MINUTE } from '@/data/time/dates';
import { formatClock } from '@/data/time/format-time';
import { type Translate, useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { useSettings } from '@/settings/settings';
import { AppText } from '@/ui/kit/app-text';
import { entryIconName } from '@/ui/kit/entry-icon-name';
import { Icon } from '@/ui/kit/icon';
import { openScreen } from '@/ui/kit/open-screen';
import { TickingText } from '@/ui/kit/ticking-text';
import { useTheme } from '@/ui/theme/theme-context';

import { AuthorChip } from './author-chip';
import { EntryPhotos } from './entry-photos';
import { TimelineRow } from './timeline-row';

interface EntryRowProps {
  entry: Entry;
  /** Names of the files that are on this device. */
  photos: readonly string[];
}

/** One entry of the day: when, what, by whom, with its photos. It opens its editor. */
export function EntryRow({ entry, photos }: EntryRowProps) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const { formatters } = useSettings();
  // Null for kinds without an editor; the row is then disabled, but still shows everything.
  const editor = editorOf(entry);
  // Handed over as a function to the ticking text, and called without a time for an entry that
  // isn't running.
  const description = (now?: number) => describeEntry(entry, t, formatters, now);

  // The photos stand outside the pressable text, because each is a button of its own: pressing one
  // opens the photo and not the editor, and it works even where the editor is missing.
  return (
    <TimelineRow icon={entryIconName(entry)} kind={entry.kind}>
      <Pressable
        role="button"
        disabled={!editor}
        onPress={() => editor && openScreen(editor)}
        style={({ pressed }) => [{ padding: space.md }, pressed && styles.pressed]}
      >
        <View style={[styles.header, { gap: space.sm }]}>
          <AppText variant="caption" muted style={styles.time}>
            {timeText(entry, t)}
          </AppText>
          {photos.length > 0 && <PhotoCount count={photos.length} />}
          <AuthorChip entry={entry} />
        </View>
        {isRunning(entry) ? (
          <TickingText variant="bodyBold" textAt={description} />
        ) : (
          <AppText variant="bodyBold">{description()}</AppText>
        )}
        {entry.note && (
          <AppText variant="caption" muted numberOfLines={2}>
            {entry.note}
          </AppText>
        )}
      </Pressable>
      {photos.length > 0 && (
        <View style={{ paddingHorizontal: space.md, paddingBottom: space.md }}>
          <EntryPhotos entryId={entry.id} files={photos} />
        </View>
      )}
    </TimelineRow>
  );
}

/**
 * Grouped as one element, so that a screen reader says the label instead of a bare number.
 */
function PhotoCount({ count }: { count: number }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <View accessible aria-label={t('photos.count', { count })} style={styles.count}>
      <Icon name="photo" size="sm" color={colors.textMuted} />
      <AppText variant="caption" muted>
        {count}
      </AppText>
    </View>
  );
}

function timeText({ kind, startedAt, endedAt }: Entry, t: Translate): string {
  const start = formatClock(startedAt);
  // A pumping and a contraction say so in their description.
  if (!endedAt)
    return kind === 'pump' || kind === 'pregnancy' ? start : `${start} · ${t('common.inProgress')}`;
  // An entry from 10:05:10 to 10:05:40 reads as 10:05 alone. The check on the minute is needed as
  // well: one that ends a full day later shows the same clock time, but is told as a range.
  const end = formatClock(endedAt);
  return end === start && endedAt.getTime() - startedAt.getTime() < MINUTE ? start : `${start} – ${end}`;
}

/**
 * The kind becomes part of the path, so a new kind needs either a screen under `/entry/` or a
 * place in this exception.
 */
function editorOf({ id, kind }: Entry): Href | null {
  if (kind === 'pregnancy' || kind === 'unknown') return null;
  return { pathname: `/entry/${kind}`, params: { id } };
}

const styles = StyleSheet.create({
  pressed: { opacity: 0.6 },
  header: { flexDirection: 'row', alignItems: 'center' },
  time: { flex: 1 },
  count: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
