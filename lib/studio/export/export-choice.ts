import { usePreference, writePreference } from '@/data/diary/preferences';

import { EXPORT_QUALITIES, type ExportChoice } from './export-settings';

const PREFERENCE = 'share.export';

export const DEFAULT_CHOICE: ExportChoice = { kind: 'image', quality: 'high' };

/** What was last chosen on this device, for any card. Where no `video` is offered it is an image. */
export function useExportChoice(video: boolean): ExportChoice {
  const stored = usePreference<Partial<ExportChoice> | null>(PREFERENCE, null);
  return {
    kind: video && stored?.kind === 'video' ? 'video' : DEFAULT_CHOICE.kind,
    quality: EXPORT_QUALITIES.find((quality) => quality === stored?.quality) ?? DEFAULT_CHOICE.quality,
  };
}

export function writeExportChoice(choice: ExportChoice): void {
  void writePreference(PREFERENCE, choice);
}
