import { download } from './download';
import type { SaveToGallery } from './gallery-types';

/** A browser's gallery is its downloads. */
export const saveToGallery: SaveToGallery = async ({ uri, name }) => {
  download(uri, name);
  return true;
};
