/*
 * Asks for the right to add, then stores the file; a refusal gives false, while a failed save
 * rejects.
 */
import { Asset, requestPermissionsAsync } from 'expo-media-library';

import type { SaveToGallery } from './gallery-types';

const WRITE_ONLY = true;

export const saveToGallery: SaveToGallery = async ({ uri, kind }) => {
  const { granted } = await requestPermissionsAsync(WRITE_ONLY, [kind === 'image' ? 'photo' : 'video']);
  if (granted) await Asset.create(uri);
  return granted;
};
