import { validatePhotos } from '@/data/entry/validate-entry';
import { useTranslation } from '@/i18n/i18n';
import { pickPhotos } from '@/platform/files/photo-picker';
import { useToast } from '@/ui/frame/toast-context';
import { useAttempt } from '@/ui/frame/use-attempt';

import { keepPickedPhoto } from './picked-photos';

/** Lets the user pick a photo for the card, and gives the address of the app's own copy, which a design may keep. */
export function usePickPhoto(onPicked: (uri: string) => void): () => void {
  const { t } = useTranslation();
  const { showToast } = useToast();
  const attempt = useAttempt();

  async function pickPhoto() {
    const { ok, rejected } = validatePhotos(await pickPhotos(1));
    if (rejected) showToast(t(`photos.${rejected}`));
    const [picked] = ok;
    // Without room for a copy, the picked file still serves this card.
    if (picked) onPicked(await keepPickedPhoto(picked.uri).catch(() => picked.uri));
  }

  return () => void attempt(pickPhoto);
}
