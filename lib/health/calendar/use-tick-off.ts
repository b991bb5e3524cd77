import { router } from 'expo-router';

import { useData } from '@/data/diary/data-context';
import type { Entry } from '@/data/entry/entry';
import { createEntry, deleteEntry } from '@/data/records/entries';
import { useTranslation } from '@/i18n/i18n';
import { useToast } from '@/ui/frame/toast-context';
import { useSavePress } from '@/ui/frame/use-save-press';

import { listHealthHistory } from './health-history';
import type { ScheduleItem } from './schedule';
import { recordOf } from './timeline';

/** Answers a press on an item of the calendar: an open one is logged as done today, a done one shows its entry. */
export function useTickOff(
  babyId: string,
  scheduleOf: (history: readonly Entry[]) => ScheduleItem[],
): (item: ScheduleItem) => void {
  const { t } = useTranslation();
  const { write } = useData();
  const { showToast } = useToast();
  const press = useSavePress();

  async function log(item: ScheduleItem) {
    const now = new Date();
    const { id, history } = await write(async (db) => ({
      id: await createEntry(db, {
        babyId,
        kind: 'health',
        data: recordOf(item),
        startedAt: now,
        endedAt: now,
      }),
      history: await listHealthHistory(db, babyId),
    }));
    // Vaccines count by their date, and today may be far from theirs.
    const ticked = scheduleOf(history).some(({ key, done }) => key === item.key && done?.id === id);
    const setDate = { label: t('common.edit'), onPress: () => openEntry(id) };
    showToast(t('checkups.saved'), () => write((db) => deleteEntry(db, id)), ticked ? undefined : setDate);
  }

  return (item) => press(() => (item.done ? openEntry(item.done.id) : log(item)));
}

function openEntry(id: string): void {
  router.push({ pathname: '/entry/health', params: { id } });
}
