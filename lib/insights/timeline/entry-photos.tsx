/*
 * Draws a row of small square photos for an entry, each a button that opens the photos screen at
 * that picture.
 */
import { Image, StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { photoUri } from '@/platform/files/photo-files';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { openScreen } from '@/ui/kit/open-screen';
import { useTheme } from '@/ui/theme/theme-context';

/**
 * Also the place of the photo that carries the count, so changing it moves the overlay along.
 */
const SHOWN = 3;

interface EntryPhotosProps {
  entryId: string;
  /** Names of files on this device. */
  files: readonly string[];
}

/** The first photos of an entry; the last one tells how many more there are. */
export function EntryPhotos({ entryId, files }: EntryPhotosProps) {
  const { t } = useTranslation();
  const { colors, minTouch, radius, space } = useTheme();
  const frame = {
    width: minTouch,
    height: minTouch,
    borderRadius: radius.sm,
    backgroundColor: colors.surfaceMuted,
  };
  // Five files give 2, so the third photo reads "+2"; with three files or fewer this is zero or
  // negative and no overlay is drawn. The spoken label still counts them all, as in 3 of 5.
  const hidden = files.length - SHOWN;
  return (
    <View style={[styles.row, { gap: space.sm }]}>
      {files.slice(0, SHOWN).map((file, index) => (
        <Pressable
          key={file}
          role="button"
          aria-label={t('photos.view', { current: index + 1, total: files.length })}
          onPress={() =>
            openScreen({ pathname: '/photos', params: { entry: entryId, index: String(index) } })
          }
          style={[styles.frame, frame]}
        >
          <Image source={{ uri: photoUri(file) }} style={StyleSheet.absoluteFill} />
          {index === SHOWN - 1 && hidden > 0 && (
            <View style={[styles.more, { backgroundColor: colors.overlay }]}>
              <AppText variant="bodyBold" color={colors.onOverlay}>{`+${hidden}`}</AppText>
            </View>
          )}
        </Pressable>
      ))}
    </View>
  );
}

/**
 * The image fills its frame absolutely, so without `overflow: 'hidden'` its square corners would
 * stick out of the rounded frame.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  frame: { overflow: 'hidden' },
  more: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
