/*
 * Draws the album as one scrolling list of months, with the screen's own content as its header.
 * `albumRows` cuts the photos into headings and rows of prints, and `renderRow` sends each to
 * `Heading` or `Collage`. `Collage` works out sizes and tilts from the wall's width, and `Tile`
 * draws one print that opens the photo viewer at its page.
 */
import { FlatList, StyleSheet, View } from 'react-native';

import type { Baby } from '@/data/records/baby';
import type { AlbumPhoto } from '@/data/records/photos';
import { calendarText } from '@/data/time/calendar-text';
import { ageParts } from '@/data/time/dates';
import { formatAge } from '@/data/time/format-time';
import { useTranslation } from '@/i18n/i18n';
import { photoUri } from '@/platform/files/photo-files';
import { Pressable } from '@/platform/screen/pressable';
import { Bunting } from '@/studio/bunting/bunting';
import { cycled } from '@/studio/drawings/lists';
import type { RenderList } from '@/ui/frame/screen-body';
import { AppText } from '@/ui/kit/app-text';
import { openScreen } from '@/ui/kit/open-screen';
import { useTheme } from '@/ui/theme/theme-context';

import { SmallPhoto } from '../polaroid/small-photo';
import { useWallSize } from '../wall/use-wall-size';
import { type AlbumRow, albumRows, type Print, type RowKind } from './album-rows';
import { hasAge } from './has-age';

const TILTS = [-3, 2, -1];
/** A screenful above and one below what is seen, so that fewer than a hundred photos are held at a time. */
const WINDOW = { initialNumToRender: 6, windowSize: 3, scrollEventThrottle: 16 };

type AlbumListProps = Parameters<RenderList>[0] & { baby: Baby; photos: readonly AlbumPhoto[] };

export function AlbumList({ baby, photos, onScroll, children }: AlbumListProps) {
  const { space } = useTheme();
  const renderRow = ({ item }: { item: AlbumRow }) =>
    item.kind === 'heading' ? (
      <Heading baby={baby} newest={item.newest} position={item.position} />
    ) : (
      <Collage kind={item.kind} prints={item.prints} position={item.position} />
    );
  // Each row brings its own `key`, which FlatList reads by itself, so no `keyExtractor` is needed
  // as long as those keys stay unique.
  return (
    <FlatList
      {...WINDOW}
      data={albumRows(photos)}
      renderItem={renderRow}
      ListHeaderComponent={<View style={{ gap: space.lg }}>{children}</View>}
      onScroll={onScroll}
      contentContainerStyle={{ padding: space.lg }}
    />
  );
}

function Heading({ baby, newest, position }: { baby: Baby; newest: Date; position: number }) {
  const { t, language } = useTranslation();
  const { space } = useTheme();
  const { k } = useWallSize();
  // Some languages write months in lower case, so the title raises the first letter: "mayo"
  // becomes "Mayo".
  const month = calendarText(newest, 'month', language);
  const { months } = ageParts(baby.birthDate, newest);
  // The age is that on the day of the month's newest photo. Below one full month the count would
  // be 0, so `formatAge` words it instead.
  const age = months >= 1 ? t('monthly.month', { count: months }) : formatAge(baby.birthDate, newest);
  // The top heading has 6 flags and the later ones 4. The offset moves on by 2 with each month, so
  // the third heading starts at 4.
  return (
    <View style={[styles.heading, { gap: space.xs, paddingTop: space.lg, paddingBottom: 10 * k }]}>
      <Bunting k={k} flags={position === 0 ? 6 : 4} offset={2 * position} />
      <AppText variant="title" role="heading">
        {`${month.charAt(0).toUpperCase()}${month.slice(1)} ${newest.getFullYear()}`}
      </AppText>
      {hasAge(baby, newest) && (
        <AppText variant="label" muted>
          {t('album.hadAge', { age })}
        </AppText>
      )}
    </View>
  );
}

function Collage({ kind, prints, position }: { kind: RowKind; prints: readonly Print[]; position: number }) {
  const { width, k } = useWallSize();
  const gap = 8 * k;
  // Three cells and two gaps fill the width exactly. With a width of 316 and `k` 1, the gap is 8
  // and a cell 100.
  const cell = (width - 2 * gap) / 3;
  // Two stacked small prints and their gap are as high as the large one: 100 + 8 + 100 = 208.
  // Beside it a gap and a cell make up the full 316.
  const large = 2 * cell + gap;
  const sizes = { one: [large], two: [(width - gap) / 2], three: [cell], hero: [large, cell, cell] }[kind];

  // A lone print is at index 0 in its row, so it takes its tilt from the row's position; otherwise
  // all lone prints would lean the same way.
  const [first, ...others] = prints.map((print, at) => (
    <Tile
      key={print.id}
      print={print}
      size={cycled(sizes, at)}
      tilt={cycled(TILTS, kind === 'one' ? position : at)}
      k={k}
    />
  ));
  return (
    <View style={[styles.row, { gap, paddingBottom: gap }]}>
      {first}
      {kind === 'hero' ? <View style={{ gap }}>{others}</View> : others}
    </View>
  );
}

function Tile({ print, size, tilt, k }: { print: Print; size: number; tilt: number; k: number }) {
  const { t, language } = useTranslation();
  const { colors, gallery, shadow } = useTheme();
  const { entryId, index, kind, takenAt, localName } = print;
  // Padding and border lie inside `width` and `height`, so tiles keep to the sizes of `Collage`. A
  // tile of 100 at `k` 1 leaves 90 for the photo.
  const frame = {
    width: size,
    height: size,
    padding: 4 * k,
    borderRadius: 8 * k,
    borderColor: gallery.frameBorder,
    backgroundColor: gallery.frame,
    boxShadow: shadow,
    transform: [{ rotate: `${tilt}deg` }],
  };
  // `index` counts within the entry, not within the row or month, and goes as text because it is a
  // route parameter.
  return (
    <Pressable
      role="button"
      aria-label={`${t(`activity.${kind}`)} · ${calendarText(takenAt, 'digits', language)}`}
      onPress={() => openScreen({ pathname: '/photos', params: { entry: entryId, index: String(index) } })}
      style={({ pressed }) => [styles.tile, frame, pressed && styles.pressed]}
    >
      <SmallPhoto
        uri={photoUri(localName)}
        style={[styles.photo, { borderRadius: 4 * k, backgroundColor: colors.surfaceMuted }]}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  heading: { alignItems: 'center' },
  row: { flexDirection: 'row', justifyContent: 'center' },
  tile: { borderWidth: 1 },
  pressed: { opacity: 0.7 },
  photo: { flex: 1 },
});
