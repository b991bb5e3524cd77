import { File, Paths } from 'expo-file-system';
import { isAvailableAsync, shareAsync } from 'expo-sharing';

import type { ShareFile } from './share-file-types';

/** The file stays in the cache: the other app may read it long after the sheet has closed. */
export const shareFile: ShareFile = async (shared) => {
  const { name, mimeType, uti, title = name } = shared;
  const file = new File(Paths.cache, name);
  const uri = 'text' in shared ? await written(shared.text, file) : await namedCopy(shared.uri, file);
  if (!(await isAvailableAsync())) throw new Error('sharing');
  await shareAsync(uri, { mimeType, UTI: uti, dialogTitle: title });
};

async function written(text: string, file: File): Promise<string> {
  file.create({ overwrite: true });
  await file.write(text);
  return file.uri;
}

/** The name is a nicety: where no copy can be made, the source is shared. */
async function namedCopy(source: string, file: File): Promise<string> {
  if (source === file.uri) return source;
  try {
    await new File(source).copy(file, { overwrite: true });
    return file.uri;
  } catch {
    return source;
  }
}
