/*
 * Lists the baby's firsts as cards with their photos, and offers to add one unless the diary is
 * read-only. A single live query joins entries and photos, so a card never shows before its files
 * are known.
 */
import { View } from 'react-native';

import { useBaby, useData } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import { listPhotosOfEntries } from '@/data/records/photos';
import { FirstCard } from '@/health/firsts/first-card';
import { listSinceBirth } from '@/health/since-birth';
import { useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { EmptyBlock } from '@/ui/kit/empty-block';
import { openScreen } from '@/ui/kit/open-screen';
import { useTheme } from '@/ui/theme/theme-context';

export default function FirstsDiaryScreen() {
  const { t } = useTranslation();
  const { space } = useTheme();
  const baby = useBaby();
  const { readOnly } = useData();
  const firsts = useLiveQuery(
    async (db) => {
      // The monthly photos have a wall of their own.
      const entries = (await listSinceBirth(db, baby, 'firsts')).filter(
        ({ data }) => data.month === undefined,
      );
      // One query fetches the photos of every listed entry; they are shared out below.
      const photos = await listPhotosOfEntries(
        db,
        entries.map(({ id }) => id),
      );
      // Each entry picks its own photos and skips those without a `localName`. With photos
      // a→`1.jpg`, b→`2.jpg` and a→null, entry a gets `['1.jpg']` and b gets `['2.jpg']`.
      return entries.map((entry) => ({
        entry,
        birthDate: baby.birthDate,
        files: photos.flatMap(({ entryId, localName }) =>
          entryId === entry.id && localName ? localName : [],
        ),
      }));
    },
    [baby.id],
  );

  // Only a loaded, empty list brings up the empty block. While `firsts` is undefined the
  // comparison fails and the other branch renders no cards.
  return (
    <ModalScreen
      title={t('firsts.diary')}
      footer={
        !readOnly && <ChunkyButton label={t('firsts.add')} onPress={() => openScreen('/entry/firsts')} />
      }
    >
      {firsts?.length === 0 ? (
        <EmptyBlock
          fill
          icon="firsts"
          kind="firsts"
          title={t('firsts.emptyTitle')}
          message={t('firsts.diaryEmpty')}
        />
      ) : (
        <View style={{ gap: space.md }}>
          {firsts?.map((first) => (
            <FirstCard key={first.entry.id} {...first} />
          ))}
        </View>
      )}
    </ModalScreen>
  );
}
