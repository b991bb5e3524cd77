import { getDocumentAsync } from 'expo-document-picker';

import { readPicked } from './read-picked';

export interface PickedFile {
  /** Can be asked once. Fails for a file that is too large, without reading it. */
  bytes(): Promise<Uint8Array>;
}

/** None when the parent thought better of it. */
export async function pickFile(type: string[], mostBytes: number): Promise<PickedFile | null> {
  const { assets } = await getDocumentAsync({ type, copyToCacheDirectory: true, base64: false });
  const asset = assets?.[0];
  return asset ? { bytes: () => readPicked(asset, mostBytes) } : null;
}
