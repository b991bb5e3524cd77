/*
 * Shows the next dentist visit as a row that leads to the checkups. The whole schedule is built
 * from birth date, entries and country, then narrowed to the dentist before the next item is
 * picked.
 */
import type { Entry } from '@/data/entry/entry';
import { scheduleTitle } from '@/data/entry/schedule-title';
import { calendarText } from '@/data/time/calendar-text';
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { NavRow } from '@/ui/kit/nav-row';

import { buildSchedule, nextItem } from '../calendar/schedule';

interface NextDentistRowProps {
  birthDate: Date;
  entries: readonly Entry[];
  now: Date;
}

/** Nothing once all visits are done. */
export function NextDentistRow({ birthDate, entries, now }: NextDentistRowProps) {
  const { t, language } = useTranslation();
  const { vaccineCountry } = useSettings();
  const schedule = buildSchedule(birthDate, entries, now.getTime(), vaccineCountry);
  // Filtered before picking, as the next item of the whole schedule could be of another kind.
  const visits = schedule.filter(({ kind }) => kind === 'dentist');
  // Without the entries, which would leave out one that is booked.
  const visit = nextItem(visits, [], now.getTime());
  if (!visit) return null;

  // The year is shown only where it differs: in December, a visit due in January has it.
  const thisYear = visit.due.getFullYear() === now.getFullYear();
  return (
    <NavRow
      icon="tooth"
      title={scheduleTitle(visit, t)}
      value={calendarText(visit.due, thisYear ? 'dayAndMonth' : 'dayMonthYear', language)}
      hint={t('dental.nextDentist')}
      href="/checkups"
    />
  );
}
