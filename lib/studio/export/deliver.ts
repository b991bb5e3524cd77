import { saveToGallery } from '@/platform/share/gallery';
import { shareFile } from '@/platform/share/share-file';

import type { ExportKind, ExportMode } from './export-settings';

const FILES = {
  image: { name: 'zelto-baby.jpg', mimeType: 'image/jpeg', uti: 'public.jpeg' },
  video: { name: 'zelto-baby.mp4', mimeType: 'video/mp4', uti: 'public.mpeg-4' },
};

/** The last step of an export. False when saving wasn't allowed; what the user does in a share sheet is unknown. */
export async function deliver(
  uri: string,
  kind: ExportKind,
  mode: ExportMode,
  dialogTitle: string,
): Promise<boolean> {
  if (mode === 'save') return saveToGallery({ uri, kind, name: FILES[kind].name });
  await shareFile({ uri, ...FILES[kind], title: dialogTitle });
  return true;
}
