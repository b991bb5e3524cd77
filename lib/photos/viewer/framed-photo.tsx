/*
 * Draws a card of fixed size: sky at the back, bunting, a still polaroid with the name and age,
 * and a line of text at the foot. `seed` goes both to the bunting as its offset and to the accent
 * of the peg, so the same seed gives the same card.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { CapturedImage } from '@/platform/capture/captured-image';
import { SkyBackdrop } from '@/studio/backdrops/sky-backdrop';
import { Bunting } from '@/studio/bunting/bunting';
import { galleryAccent } from '@/studio/bunting/gallery';
import { useTheme } from '@/ui/theme/theme-context';

import { Polaroid, PrintText } from '../polaroid/polaroid';
import type { PhotoProps } from '../polaroid/small-photo';

/**
 * The size before enlargement, in the ratio 4:5. The export in framed-share multiplies both sides
 * by the same factor, so the card and its file keep one shape.
 */
export const FRAMED_W = 360;
export const FRAMED_H = 450;

/** For a load that never reports. */
const LOAD_PATIENCE = 4000;

export interface FramedPhotoProps {
  uri: string;
  name: string;
  age: string;
  /** Chooses the colours. */
  seed?: number;
}

/** The card on which a photo of any entry is shared. */
export function FramedPhoto({ uri, name, age, seed = 0 }: FramedPhotoProps) {
  const { t } = useTranslation();
  const theme = useTheme();
  const { textMuted } = theme.colors;
  // Later siblings are painted over earlier ones, so the sky has to stay first.
  return (
    <View style={[styles.card, { paddingVertical: theme.space.md }]}>
      <SkyBackdrop still k={1.4} />
      <Bunting k={1.36} flags={12} offset={seed} />
      <Polaroid
        still
        k={3.4}
        tilt={-2}
        state="photo"
        uri={uri}
        Photo={AwaitedPhoto}
        label={name}
        labelVariant="title"
        caption={<PrintText text={age} variant="bodyBold" color={textMuted} />}
        pegColor={galleryAccent(theme, seed)}
      />
      <PrintText text={t('photos.frameBy', { app: t('app.name') })} variant="caption" color={textMuted} />
    </View>
  );
}

/**
 * Kept outside FramedPhoto so that it is the same component in every render. Created inside, it
 * would be a new type each time, and React would mount the image again.
 */
function AwaitedPhoto(photo: PhotoProps) {
  return <CapturedImage {...photo} assumedAfter={LOAD_PATIENCE} />;
}

const styles = StyleSheet.create({
  card: { width: FRAMED_W, height: FRAMED_H, alignItems: 'center', justifyContent: 'space-between' },
});
