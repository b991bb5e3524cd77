/*
 * Shows the photos of the current baby over a starry sky that is scaled by the wall size. A live
 * query supplies the photos, and the modal screen hands its scroller props on to the list.
 */
import { useBaby } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import { listBabyPhotos } from '@/data/records/photos';
import { useTranslation } from '@/i18n/i18n';
import { AlbumList } from '@/photos/album/album-list';
import { useWallSize } from '@/photos/wall/use-wall-size';
import { SkyBackdrop } from '@/studio/backdrops/sky-backdrop';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { EmptyBlock } from '@/ui/kit/empty-block';

export default function AlbumScreen() {
  const { t } = useTranslation();
  const baby = useBaby();
  const { k } = useWallSize();
  const photos = useLiveQuery((db) => listBabyPhotos(db, baby.id), [baby.id]);
  // Nothing is drawn before the query has answered, so the empty message below means that there
  // are no photos, not that they are still loading.
  if (!photos) return null;

  return (
    <ModalScreen
      title={t('album.title')}
      backdrop={<SkyBackdrop stars k={k} />}
      list={(scroller) => <AlbumList {...scroller} baby={baby} photos={photos} />}
    >
      {photos.length === 0 && (
        <EmptyBlock fill icon="gallery" title={t('album.emptyTitle')} message={t('album.empty')} />
      )}
    </ModalScreen>
  );
}
