/** What the viewer has for the photos of a month only. */
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import type { LocalPhoto } from '@/data/records/photo-series';
import { useTranslation } from '@/i18n/i18n';
import { photoUri } from '@/platform/files/photo-files';
import { Pressable } from '@/platform/screen/pressable';
import { useUndoToast } from '@/pregnancy/record/use-undo-toast';
import { useSavePress } from '@/ui/frame/use-save-press';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { IconButton } from '@/ui/kit/icon-button';
import type { IconName } from '@/ui/kit/icons';
import { openScreen } from '@/ui/kit/open-screen';
import { LARGE_TEXT } from '@/ui/theme/large-text';
import { useTheme } from '@/ui/theme/theme-context';

import { MONTHLY_PHOTOS_MAX } from '../monthly/monthly-slots';
import { SmallPhoto } from '../polaroid/small-photo';
import { setCover } from './set-cover';

const THUMBNAIL = 52;
/**
 * Drawn around each thumbnail, which therefore measures 52 + 2 * 2 = 56 across. The add button is
 * given the same sum as its size, so it lines up with them.
 */
const RING = 2;

export interface MonthCelebration {
  kind: string;
  value: number;
}

interface MonthPillsProps {
  photo: LocalPhoto;
  isCover: boolean;
  celebration: MonthCelebration | null;
}

/** Over the top of a page. */
export function MonthPills({ photo, isCover, celebration }: MonthPillsProps) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const { write, readOnly } = useData();
  // Below LARGE_TEXT the pills stay on one line and shrink their labels; from there on they may
  // wrap.
  const flexWrap = useWindowDimensions().fontScale < LARGE_TEXT ? 'nowrap' : 'wrap';
  const offerUndo = useUndoToast();
  const press = useSavePress();

  // Saves through `write` and offers the undo that comes back. When `setCover` finds no entry it
  // returns null, and a result like that brings up no toast.
  async function makeCover() {
    const undo = await write((db) => setCover(db, photo.entryId, photo.id));
    if (undo) offerUndo(t('photos.coverSaved'), undo);
  }

  function celebrate({ kind, value }: MonthCelebration) {
    // Route parameters travel as text, hence the conversion of the number.
    openScreen({ pathname: '/celebrate', params: { kind, value: String(value) } });
  }

  // The empty View holds the left place when there is nothing to celebrate. With `space-between` a
  // lone child sits at the start, so without it the cover pill would jump to the left. In
  // read-only mode the cover pill is left out altogether.
  return (
    <View style={[styles.pills, { flexWrap, gap: space.sm, padding: space.md }]}>
      {celebration ? (
        <Pill icon="crown" label={t('celebrate.past.open')} onPress={() => celebrate(celebration)} />
      ) : (
        <View />
      )}
      {!readOnly && (
        <Pill
          icon="star"
          label={t(isCover ? 'photos.isCover' : 'photos.setCover')}
          done={isCover}
          onPress={() => press(makeCover)}
        />
      )}
    </View>
  );
}

/**
 * The shared form of both pills. `done` switches to the highlight colours and also disables the
 * press, so a photo that is already the cover can't be chosen again.
 */
function Pill(props: { icon: IconName; label: string; done?: boolean; onPress: () => void }) {
  const { icon, label, done = false, onPress } = props;
  const { colors, radius, space } = useTheme();
  const { base, on } = done ? colors.meaning.highlight : { base: colors.overlay, on: colors.onOverlay };
  const pill = {
    gap: space.xs,
    paddingHorizontal: space.md,
    borderRadius: radius.pill,
    backgroundColor: base,
  };
  return (
    <Pressable
      role="button"
      aria-label={label}
      disabled={done}
      onPress={onPress}
      style={({ pressed }) => [styles.pill, pill, pressed && styles.pressed]}
    >
      <Icon name={icon} size="sm" color={on} />
      <AppText variant="caption" color={on} oneLine style={styles.label}>
        {label}
      </AppText>
    </Pressable>
  );
}

interface ThumbnailsProps {
  photos: readonly LocalPhoto[];
  page: number;
  onShow: (page: number) => void;
  onAdd: () => void;
}

/**
 * A strip of small photos in which `page` is an index into `photos`, and `onShow` is likewise
 * given an index rather than an id. The add button is there only while the diary can be written to
 * and holds fewer than MONTHLY_PHOTOS_MAX photos for this strip.
 */
export function Thumbnails({ photos, page, onShow, onAdd }: ThumbnailsProps) {
  const { t } = useTranslation();
  const { colors, radius, space } = useTheme();
  const { readOnly } = useData();
  // Photos that aren't shown get a transparent ring instead of none, so nothing shifts by its
  // width when the page turns. The image inside has a radius smaller by RING, which keeps its
  // corners parallel to the ring.
  const ring = (shown: boolean) => ({
    borderWidth: RING,
    borderRadius: radius.sm,
    borderColor: shown ? colors.onInverse : 'transparent',
  });
  // The content grows to the full width of the strip, so a few thumbnails are centred, while more
  // than fit can be scrolled. Labels count from 1, though `onShow` counts from 0.
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={[styles.thumbnails, { gap: space.sm, paddingHorizontal: space.md }]}
    >
      {photos.map(({ id, localName }, index) => (
        <Pressable
          key={id}
          role="button"
          aria-label={t('photos.view', { current: index + 1, total: photos.length })}
          onPress={() => onShow(index)}
          style={ring(index === page)}
        >
          <SmallPhoto
            uri={photoUri(localName)}
            style={[styles.thumbnail, { borderRadius: radius.sm - RING }]}
          />
        </Pressable>
      ))}
      {!readOnly && photos.length < MONTHLY_PHOTOS_MAX && (
        <IconButton
          icon="plus"
          iconSize="md"
          label={t('photos.addMore')}
          size={THUMBNAIL + 2 * RING}
          color={colors.onInverse}
          onPress={onAdd}
          style={[ring(true), styles.dashed]}
        />
      )}
    </ScrollView>
  );
}

/**
 * `box-none` on the pills matters because their row spans the top of the page: touches between
 * them go through to what lies beneath, while the pills themselves still respond.
 */
const styles = StyleSheet.create({
  pills: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  pill: { flexShrink: 1, minHeight: 40, flexDirection: 'row', alignItems: 'center' },
  pressed: { opacity: 0.7 },
  label: { flexShrink: 1 },
  strip: { flexGrow: 0 },
  thumbnails: { flexGrow: 1, justifyContent: 'center' },
  thumbnail: { width: THUMBNAIL, height: THUMBNAIL },
  dashed: { borderStyle: 'dashed' },
});
