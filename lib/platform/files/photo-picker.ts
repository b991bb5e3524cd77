import {
  type ImagePickerAsset,
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';

export type PickedImage = Pick<
  ImagePickerAsset,
  'uri' | 'width' | 'height' | 'type' | 'mimeType' | 'fileSize'
>;

/** To be refused like any file of another type. */
const NO_IMAGE: PickedImage = { uri: '', width: 0, height: 0, mimeType: 'application/octet-stream' };

const IMAGE: ImagePickerOptions = { mediaTypes: 'images', quality: 0.7, exif: false };

/** None when the camera may not be used; an empty list when no picture was taken. */
export async function takePhoto(): Promise<PickedImage[] | null> {
  const { granted } = await requestCameraPermissionsAsync();
  if (!granted) return null;
  return assetsOf(launchCameraAsync(IMAGE));
}

export async function pickPhotos(limit: number, quality = IMAGE.quality): Promise<PickedImage[]> {
  const options = { ...IMAGE, quality, allowsMultipleSelection: limit > 1, selectionLimit: limit };
  // Some phones' pickers know no limit.
  return (await assetsOf(launchImageLibraryAsync(options))).slice(0, limit);
}

/** A browser's picker can be made to show any file, and then fails as a whole on one that is no picture. */
async function assetsOf(picking: Promise<ImagePickerResult>): Promise<PickedImage[]> {
  try {
    return (await picking).assets ?? [];
  } catch (error) {
    if (error instanceof Error && error.message.startsWith('Unsupported file type')) return [NO_IMAGE];
    throw error;
  }
}
