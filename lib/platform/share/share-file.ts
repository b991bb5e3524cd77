import { File, Paths } from 'expo-file-system';
import { isAvailableAsync, shareAsync } from 'expo-sharing';

import type { ShareFile } from './share-file-types';

/** The file stays in the cache: the other app may read it long after the sheet has closed. */
export const shareFile: ShareFile = async (shared) => {
  const { name, mimeType, uti, title = name } = shared;
  const file = new File(Paths.cache, name);
  if ('text' in shared) {
    file.create({ overwrite: true });
    await file.write(shared.text);
  } else if (shared.uri !== file.uri) {
    await new File(shared.uri).copy(file, { overwrite: true });
  }
  if (!(await isAvailableAsync())) throw new Error('sharing');
  await shareAsync(file.uri, { mimeType, UTI: uti, dialogTitle: title });
};
