import { type DocumentPickerAsset, getDocumentAsync } from 'expo-document-picker';

/** None when the parent thought better of it. */
export async function pickAudio(): Promise<Pick<DocumentPickerAsset, 'uri' | 'name'> | null> {
  const { assets } = await getDocumentAsync({ type: 'audio/*', copyToCacheDirectory: true });
  return assets?.[0] ?? null;
}
