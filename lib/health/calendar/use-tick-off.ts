import { useState } from 'react';

import { useData } from '@/data/diary/data-context';
import type { Baby } from '@/data/records/baby';
import { createEntry, deleteEntry } from '@/data/records/entries';
import { calendarText } from '@/data/time/calendar-text';
import { useTranslation } from '@/i18n/i18n';
import { useToast } from '@/ui/frame/toast-context';
import { useAttempt } from '@/ui/frame/use-attempt';
import { useNaming } from '@/ui/frame/use-naming';
import { useSavePress } from '@/ui/frame/use-save-press';

import { openScreen } from '@/ui/kit/open-screen';
import { possibleDays, type ScheduleItem } from './schedule';
import { recordOf } from './timeline';

/**
 * Answers a press on an item of the calendar: a done one shows its entry, and an open one is logged as done today. What
 * is overdue was done on another day; it is `asked` for until that day is there.
 */
export function useTickOff({ id: babyId }: Baby) {
  const { t, language } = useTranslation();
  const { write } = useData();
  const { showToast } = useToast();
  const naming = useNaming();
  const press = useSavePress();
  const attempt = useAttempt();
  const [asked, setAsked] = useState<ScheduleItem | null>(null);

  async function log(item: ScheduleItem, at: Date) {
    const data = recordOf(item, at);
    const entry = { babyId, kind: 'health', data, startedAt: at, endedAt: at } as const;
    const id = await write((db) => createEntry(db, entry));
    showToast(naming(babyId, t('checkups.saved')), () => write((db) => deleteEntry(db, id)));
  }

  function tickOff(item: ScheduleItem) {
    const now = new Date();
    const { first } = possibleDays(item, now);
    if (item.done) return openScreen({ pathname: '/entry/health', params: { id: item.done.id } });
    if (item.status === 'overdue') return setAsked(item);
    if (first <= now) return log(item, now);
    showToast(t('checkups.tooEarly', { date: calendarText(first, 'dayMonthYear', language) }));
  }

  return {
    tickOff: (item: ScheduleItem) => press(() => tickOff(item)),
    asked,
    /** With no day, nothing is logged. */
    answer(day: Date | null) {
      setAsked(null);
      if (asked && day) void attempt(() => log(asked, day));
    },
  };
}
