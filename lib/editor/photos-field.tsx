/*
 * Shows the photos of an entry, with buttons to remove them and to add more from the camera or the
 * gallery. The list and its changes belong to the PhotoEditor that is passed in; nothing is stored
 * here. New images from either button, and one that comes back after the app was ended during a
 * camera trip, go through `addValid`, which validates them before the editor gets them.
 */
import { Image, StyleSheet, View } from 'react-native';

import { validatePhotos } from '@/data/entry/validate-entry';
import { useTranslation } from '@/i18n/i18n';
import { type PickedImage, pickPhotos } from '@/platform/files/photo-picker';
import { FieldLock, useFieldDim, useFieldLocked } from '@/ui/form/field-lock';
import { useToast } from '@/ui/frame/toast-context';
import { useOneAtATime } from '@/ui/frame/use-one-at-a-time';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { IconButton } from '@/ui/kit/icon-button';
import type { IconName } from '@/ui/kit/icons';
import { Skeleton } from '@/ui/kit/skeleton';
import { useHalf } from '@/ui/kit/use-half';
import { WrapRow } from '@/ui/kit/wrap-row';
import { useTheme } from '@/ui/theme/theme-context';

import { usePhotoReturn } from './camera-trip';
import { takePhotoHere } from './take-photo-here';
import type { PhotoEditor } from './use-photo-editor';

/**
 * At this number the add buttons disappear. Until then the gallery is asked for no more than what
 * is left: with four photos, two.
 */
const MAX_PHOTOS = 6;
const THUMBNAIL = 88;
const REMOVE_SIZE = 28;
/**
 * Reaches out on every side of the small button, so that 28 + 2 × 10 = 48 points react to a
 * finger.
 */
const REMOVE_REACH = 10;

/** The photos of an entry, in every form that can have some. */
export function PhotosField({ editor }: { editor: PhotoEditor }) {
  const { t } = useTranslation();
  const { radius, space } = useTheme();
  const { showToast } = useToast();
  const locked = useFieldLocked();
  const { photos, waiting, pick, add, remove } = editor;
  const run = useOneAtATime();

  // Valid images are added even when others of the same choice are rejected; the message about
  // those follows once the adding is done.
  async function addValid(images: readonly PickedImage[]) {
    const { ok, rejected } = validatePhotos(images);
    if (ok.length > 0) await add(ok);
    if (rejected) showToast(t(`photos.${rejected}`));
  }

  // Runs when the field mounts, without a press, so it goes around `run` and `pick`.
  usePhotoReturn((photo) => void addValid([photo]));

  // Null is told apart from a list: it brings the message about the camera, where an empty list
  // adds nothing.
  async function take(images: readonly PickedImage[] | null) {
    if (images) await addValid(images);
    else showToast(t('photos.cameraDenied'));
  }

  // `ask` is handed over uncalled, so camera or gallery open from within `run`, which both buttons
  // share.
  const press = (ask: () => Promise<readonly PickedImage[] | null>) => void run(() => pick(ask, take));

  // While a photo is awaited, a placeholder of a thumbnail's size holds its place and both add
  // buttons are locked. The inner lock includes the outer one, so it can't open a locked form.
  // Thumbnails lie outside it and can still be removed meanwhile.
  return (
    <View style={{ gap: space.sm }}>
      <AppText variant="label">{t('photos.title')}</AppText>
      {(photos.length > 0 || waiting) && (
        <WrapRow>
          {photos.map(({ key, uri }) => (
            <Thumbnail key={key} uri={uri} onRemove={() => remove(key)} />
          ))}
          {waiting && <Skeleton width={THUMBNAIL} height={THUMBNAIL} radius={radius.md} />}
        </WrapRow>
      )}
      {photos.length < MAX_PHOTOS && (
        <FieldLock value={locked || waiting}>
          <WrapRow>
            <AddButton icon="camera" label={t('photos.camera')} onPress={() => press(takePhotoHere)} />
            <AddButton
              icon="gallery"
              label={t('photos.library')}
              onPress={() => press(() => pickPhotos(MAX_PHOTOS - photos.length))}
            />
          </WrapRow>
        </FieldLock>
      )}
    </View>
  );
}

function Thumbnail({ uri, onRemove }: { uri: string; onRemove: () => void }) {
  const { t } = useTranslation();
  const { colors, radius, space } = useTheme();
  const locked = useFieldLocked();
  return (
    <View>
      <Image
        source={{ uri }}
        accessibilityLabel={t('photos.photo')}
        style={[styles.thumbnail, { borderRadius: radius.md, backgroundColor: colors.surfaceMuted }]}
      />
      <IconButton
        icon="close"
        label={t('photos.remove')}
        size={REMOVE_SIZE}
        color={colors.onOverlay}
        background={colors.overlay}
        disabled={locked}
        hitSlop={REMOVE_REACH}
        onPress={onRemove}
        style={[styles.remove, { top: space.xs, right: space.xs }]}
      />
    </View>
  );
}

/**
 * Reads its lock from the nearest FieldLock, so it has to be rendered inside the one above to be
 * locked while a photo is awaited.
 */
function AddButton({ icon, label, onPress }: { icon: IconName; label: string; onPress: () => void }) {
  const { colors } = useTheme();
  const half = useHalf();
  const locked = useFieldLocked();
  const dim = useFieldDim();
  return (
    <ChunkyButton
      variant="secondary"
      accessibilityLabel={label}
      locked={locked}
      onPress={onPress}
      style={[half, styles.add, dim]}
    >
      <Icon name={icon} color={colors.text} />
      <AppText variant="bodyBold" oneLine style={styles.label}>
        {label}
      </AppText>
    </ChunkyButton>
  );
}

const styles = StyleSheet.create({
  thumbnail: { width: THUMBNAIL, height: THUMBNAIL },
  remove: { position: 'absolute' },
  // With less beside its icon a word would be cut: then one button is below the other.
  add: { minWidth: 116 },
  label: { flexShrink: 1 },
});
