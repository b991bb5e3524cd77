/*
 * Draws one logged first as a card: a row with its text, which opens the entry, and under it the
 * photos there are files for. Row and photos are siblings and not nested, so a press on a photo
 * opens the viewer and not the entry. Nothing is loaded here: the entry, the birth date and the
 * file names come in as props, and the next screen gets ids and an index as route params.
 */
import { Image, StyleSheet, View } from 'react-native';

import { describeEntry } from '@/data/entry/describe-entry';
import type { Entry } from '@/data/entry/entry';
import { calendarText } from '@/data/time/calendar-text';
import { formatAge } from '@/data/time/format-time';
import { useTranslation } from '@/i18n/i18n';
import { photoUri } from '@/platform/files/photo-files';
import { Pressable } from '@/platform/screen/pressable';
import { useSettings } from '@/settings/settings';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { openScreen } from '@/ui/kit/open-screen';
import { useTheme } from '@/ui/theme/theme-context';

/**
 * The cap on a photo's 31% of the row: it takes effect in rows wider than about 310, since 96 /
 * 0.31 is 309.7.
 */
const THUMBNAIL = 96;

interface FirstCardProps {
  entry: Entry<'firsts'>;
  birthDate: Date;
  /** Its photos on this device. */
  files: readonly string[];
}

export function FirstCard({ entry, birthDate, files }: FirstCardProps) {
  const { t, language } = useTranslation();
  const { colors, space } = useTheme();
  const { formatters } = useSettings();
  const palette = colors.activity.firsts;
  return (
    <Card style={styles.card}>
      <Pressable
        role="button"
        onPress={() => openScreen({ pathname: '/entry/firsts', params: { id: entry.id } })}
        style={({ pressed }) => [styles.row, { gap: space.md, padding: space.md }, pressed && styles.pressed]}
      >
        <IconBubble name="firsts" palette={palette} />
        <View style={styles.texts}>
          <AppText variant="bodyBold">{describeEntry(entry, t, formatters)}</AppText>
          <AppText variant="caption" muted>
            {calendarText(entry.startedAt, 'date', language)}
          </AppText>
          <AppText variant="caption" color={palette.on}>
            {t('firsts.ageAt', { age: formatAge(birthDate, entry.startedAt) })}
          </AppText>
          {entry.note && <AppText style={{ marginTop: space.xs }}>{entry.note}</AppText>}
        </View>
      </Pressable>
      {files.length > 0 && <Thumbnails entryId={entry.id} files={files} />}
    </Card>
  );
}

/**
 * A file's place in the list is both its index for the viewer and its spoken number, which counts
 * from 1: the first of three goes out as "0" and is read as 1 of 3. File names serve as React
 * keys, so one may not appear twice.
 */
function Thumbnails({ entryId, files }: { entryId: string; files: readonly string[] }) {
  const { t } = useTranslation();
  const { colors, radius, space } = useTheme();
  return (
    <View style={[styles.photos, { gap: space.sm, padding: space.md }]}>
      {files.map((file, index) => (
        <Pressable
          key={file}
          role="button"
          aria-label={t('photos.view', { current: index + 1, total: files.length })}
          onPress={() =>
            openScreen({ pathname: '/photos', params: { entry: entryId, index: String(index) } })
          }
          style={styles.thumbnail}
        >
          <Image
            source={{ uri: photoUri(file) }}
            resizeMethod="resize"
            style={[styles.photo, { borderRadius: radius.sm, backgroundColor: colors.surfaceMuted }]}
          />
        </Pressable>
      ))}
    </View>
  );
}

/**
 * The card has no padding of its own because row and photos bring theirs. In `photos`,
 * `paddingTop` wins over the `padding` added inline, as a single edge goes before the shorthand
 * whatever the order. Three photos take 93% of the width, which leaves 7% for the two gaps.
 */
const styles = StyleSheet.create({
  card: { padding: 0 },
  row: { flexDirection: 'row' },
  pressed: { opacity: 0.7 },
  texts: { flex: 1 },
  photos: { flexDirection: 'row', flexWrap: 'wrap', paddingTop: 0 },
  // Three to a row, on a narrow phone too.
  thumbnail: { width: '31%', maxWidth: THUMBNAIL },
  photo: { width: '100%', aspectRatio: 1 },
});
