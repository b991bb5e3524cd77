/*
 * Reads a picked file from the browser's own `File` object, whose size is checked before its
 * content is loaded.
 */
import type { DocumentPickerAsset } from 'expo-document-picker';

export async function readPicked({ file }: DocumentPickerAsset, mostBytes: number): Promise<Uint8Array> {
  if (!file || file.size > mostBytes) throw new Error('The file is gone or too large');
  return new Uint8Array(await file.arrayBuffer());
}
