import type { DocumentPickerAsset } from 'expo-document-picker';
import { File } from 'expo-file-system';

/** The picker's copy goes afterwards: it holds a whole diary. */
export async function readPicked({ uri }: DocumentPickerAsset, mostBytes: number): Promise<Uint8Array> {
  const file = new File(uri);
  try {
    if (file.size > mostBytes) throw new Error('The file is too large');
    return await file.bytes();
  } finally {
    if (file.exists) file.delete();
  }
}
