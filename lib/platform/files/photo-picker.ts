import {
  type ImagePickerAsset,
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';

export type PickedImage = Pick<
  ImagePickerAsset,
  'uri' | 'width' | 'height' | 'type' | 'mimeType' | 'fileSize'
>;

const IMAGE: ImagePickerOptions = { mediaTypes: 'images', quality: 0.7, exif: false };

/** None when the camera may not be used; an empty list when no picture was taken. */
export async function takePhoto(): Promise<PickedImage[] | null> {
  const { granted } = await requestCameraPermissionsAsync();
  if (!granted) return null;
  const { assets } = await launchCameraAsync(IMAGE);
  return assets ?? [];
}

export async function pickPhotos(limit: number, quality = IMAGE.quality): Promise<PickedImage[]> {
  const { assets } = await launchImageLibraryAsync({
    ...IMAGE,
    quality,
    allowsMultipleSelection: limit > 1,
    selectionLimit: limit,
  });
  // Some phones' pickers know no limit.
  return (assets ?? []).slice(0, limit);
}

/** A browser's picker can be made to show any file, and then fails as a whole on one that is no picture. */
export function isNotImageError(error: unknown): boolean {
  return error instanceof Error && error.message.startsWith('Unsupported file type');
}
