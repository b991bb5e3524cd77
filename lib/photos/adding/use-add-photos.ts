/*
 * Gives a screen one function that gets photos from the camera or the library and adds them to a
 * month or week. `pick` checks the room that is left and fetches the photos; `add` validates them,
 * stores them and tells the outcome in one toast. A photo that arrives through `usePhotoReturn`
 * goes straight to `add`, with the wish it was taken for.
 */
import { useData } from '@/data/diary/data-context';
import { validatePhotos } from '@/data/entry/validate-entry';
import { usePhotoReturn } from '@/editor/camera-trip';
import { takePhotoHere } from '@/editor/take-photo-here';
import { useTranslation } from '@/i18n/i18n';
import { type PickedImage, pickPhotos } from '@/platform/files/photo-picker';
import { useUndoToast } from '@/pregnancy/record/use-undo-toast';
import { afterSheetClosed } from '@/ui/form/bottom-sheet';
import { useToast } from '@/ui/frame/toast-context';
import { useAttempt } from '@/ui/frame/use-attempt';

import { MONTHLY_PHOTOS_MAX } from '../monthly/monthly-slots';
import { addToSeries, type Destination } from './add-to-series';

export type PhotoSource = 'camera' | 'library';

interface Wish extends Destination {
  /** How many photos the month or week shows already. */
  count: number;
  savedText: string;
  undoable?: boolean;
}

/** From the press on a source to the toast that tells how it went. */
export function useAddPhotos(): (source: PhotoSource, wish: Wish) => void {
  const { t } = useTranslation();
  const { write } = useData();
  const { showToast } = useToast();
  const offerUndo = useUndoToast();
  const attempt = useAttempt();

  const full = t('monthly.full', { count: MONTHLY_PHOTOS_MAX });

  async function pick(source: PhotoSource, wish: Wish) {
    await afterSheetClosed();
    const limit = MONTHLY_PHOTOS_MAX - wish.count;
    if (limit <= 0) return showToast(full);

    // The camera is given the whole wish, the same shape that `usePhotoReturn` hands back below.
    // The library needs only the number of photos there is still room for.
    const picked = await (source === 'camera' ? takePhotoHere({ wish }) : pickPhotos(limit));
    return picked ? add(picked, wish) : showToast(t('photos.cameraDenied'));
  }

  async function add(picked: readonly PickedImage[], { savedText, undoable, ...destination }: Wish) {
    const { ok, rejected } = validatePhotos(picked);
    const refusal = rejected && t(`photos.${rejected}`);
    // An empty pick with nothing rejected ends here without a toast.
    if (ok.length === 0) return refusal && showToast(refusal);

    // `added` can be lower than `ok.length`: with 3 valid photos and 2 added, the toast joins
    // `savedText` and `full`, and `full` then takes the place of a refusal.
    const { added, undo } = await addToSeries(write, destination, ok);
    if (added === 0) return showToast(full);
    // One toast takes the place of another, so this one also tells what was left out.
    const message = [savedText, added < ok.length ? full : refusal].filter(Boolean).join(' · ');
    return undoable ? offerUndo(message, undo) : showToast(message);
  }

  usePhotoReturn<{ wish: Wish }>((photo, { wish }) => {
    if (wish) void attempt(() => add([photo], wish));
  });

  return (source, wish) => void attempt(() => pick(source, wish));
}
