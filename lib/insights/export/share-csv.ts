import { shareFile } from '@/platform/share/share-file';

/** `name` comes with its ending. */
export function shareCsv(name: string, text: string): Promise<void> {
  return shareFile({ name, text, mimeType: 'text/csv', uti: 'public.comma-separated-values-text' });
}
