/*
 * Lists the milk that is stored for the current baby, with totals above the rows. A live query
 * gives the records, `stashItems` joins them with the current minute, and both the summary and the
 * rows are drawn from that one result, so they can't disagree. New milk is entered on the pump
 * screen, which the footer opens.
 */
import { router } from 'expo-router';

import { useBaby } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import { listStoredMilk } from '@/data/records/entries';
import { useTranslation } from '@/i18n/i18n';
import { stashItems, stashTotals } from '@/tracking/pump/stash';
import { StashRow } from '@/tracking/pump/stash-row';
import { StashSummary } from '@/tracking/pump/stash-summary';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { SourceNote } from '@/ui/frame/source-note';
import { Card } from '@/ui/kit/card';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { EmptyBlock } from '@/ui/kit/empty-block';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';

export default function StashScreen() {
  const { t } = useTranslation();
  const { space } = useTheme();
  const { id } = useBaby();
  const minute = useMinute();
  // The baby's id is a dependency, so another baby gets a query of its own.
  const stored = useLiveQuery((db) => listStoredMilk(db, id), [id]);
  if (!stored) return null;

  // Worked out anew on each render, because the result depends on the minute as well as on the
  // records.
  const items = stashItems(stored, minute);
  return (
    <ModalScreen
      title={t('stash.title')}
      writes="footer"
      footer={<ChunkyButton label={t('stash.add')} onPress={() => router.navigate('/entry/pump')} />}
    >
      <StashSummary totals={stashTotals(items)} />
      {items.length > 0 ? (
        <Card style={{ gap: space.lg }}>
          {items.map((item) => (
            <StashRow key={item.entry.id} item={item} />
          ))}
        </Card>
      ) : (
        <EmptyBlock icon="pump" kind="pump" title={t('stash.emptyTitle')} message={t('stash.empty')} />
      )}
      <SourceNote text={t('stash.source')} />
    </ModalScreen>
  );
}
