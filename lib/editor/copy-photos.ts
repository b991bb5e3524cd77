import type { NewPhoto } from '@/data/records/photos';
import { removePhotoFile, storePhoto } from '@/platform/files/photo-files';

export type PhotoCopy = Omit<NewPhoto, 'entryId'>;

/** Copies picked images into the photo folder: all of them, or none. */
export async function copyPhotos(
  images: readonly { uri: string; width?: number; height?: number }[],
): Promise<PhotoCopy[]> {
  const copies: PhotoCopy[] = [];
  try {
    for (const { uri, width, height } of images)
      copies.push({ localName: await storePhoto(uri), width, height });
  } catch (error) {
    await discardCopies(copies);
    throw error;
  }
  return copies;
}

/** For those that didn't get into the diary. */
export async function discardCopies(copies: readonly PhotoCopy[]): Promise<void> {
  for (const { localName } of copies) await removePhotoFile(localName);
}
