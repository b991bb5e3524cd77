import { download, temporaryAddress } from './download';
import type { SharedFile, ShareFile } from './share-file-types';

/** Where the browser has no share sheet for files, the file is downloaded. */
export const shareFile: ShareFile = async (shared) => {
  const file = new File([await contentOf(shared)], shared.name, { type: shared.mimeType });
  if (!(await offer(file, shared.title ?? shared.name))) download(temporaryAddress(file), file.name);
};

async function contentOf(shared: SharedFile): Promise<BlobPart> {
  if ('text' in shared) return shared.text;
  const response = await fetch(shared.uri);
  if (!response.ok) throw new Error('The file to share could not be read');
  return response.blob();
}

/** Whether a share sheet has shown. A browser refuses one when the file took too long after the press. */
async function offer(file: File, title: string): Promise<boolean> {
  if (!navigator.canShare?.({ files: [file] })) return false;
  try {
    await navigator.share({ files: [file], title });
    return true;
  } catch (error) {
    return error instanceof DOMException && error.name === 'AbortError';
  }
}
