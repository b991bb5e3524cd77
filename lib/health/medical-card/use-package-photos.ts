import { changePreference, usePreference } from '@/data/diary/preferences';
import { validatePhotos } from '@/data/entry/validate-entry';
import { isRecord } from '@/data/records/stored-values';
import { useTranslation } from '@/i18n/i18n';
import { photoUri, removePhotoFile, storePhoto } from '@/platform/files/photo-files';
import { pickPhotos } from '@/platform/files/photo-picker';
import { useToast } from '@/ui/frame/toast-context';

/** Enough to know a box again. */
const QUALITY = 0.6;

export interface PackagePhotos {
  uriOf(medicine: string): string | undefined;
  pick(medicine: string): Promise<void>;
  remove(medicine: string): Promise<void>;
}

/** The photos of the medicines' packages. They belong to this phone and not to the card, so they need no Save. */
export function usePackagePhotos(babyId: string): PackagePhotos {
  const { t } = useTranslation();
  const { showToast } = useToast();
  const preference = `medical.medPhotos.${babyId}`;
  const files = new Map(Object.entries(usePreference<Record<string, string>>(preference, {}) ?? {}));

  /** The old file goes last, when nothing names it any more. */
  async function replace(medicine: string, file: string | null) {
    let old: unknown;
    await changePreference(preference, (stored) => {
      const current = new Map(Object.entries(isRecord(stored) ? stored : {}));
      old = current.get(medicine);
      if (file) current.set(medicine, file);
      else current.delete(medicine);
      return Object.fromEntries(current);
    });
    if (typeof old === 'string') await removePhotoFile(old);
  }

  return {
    uriOf(medicine) {
      const file = files.get(medicine);
      return file && photoUri(file);
    },
    async pick(medicine) {
      const { ok, rejected } = validatePhotos(await pickPhotos(1, QUALITY));
      if (rejected) showToast(t(`photos.${rejected}`));
      const [image] = ok;
      if (image) await replace(medicine, await storePhoto(image.uri));
    },
    async remove(medicine) {
      if (files.has(medicine)) await replace(medicine, null);
    },
  };
}
