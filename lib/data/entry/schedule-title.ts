import { textOfCode, type Translate } from '@/i18n/i18n';

import { twoDigits } from '../time/dates';

/** Age in months of the first visit to the dentist. */
const DENTAL_FIRST_MONTHS = 12;

/** What the title of an item of the child's health calendar depends on. */
export interface ScheduleItemTitle {
  kind: 'checkup' | 'vaccines' | 'dentist';
  /** 0 is at birth; below 1 is the first week. */
  months: number;
  vaccines?: readonly string[];
  /** The year in which a flu season starts. */
  season?: number;
}

export function scheduleTitle(item: ScheduleItemTitle, t: Translate): string {
  const age = checkupAge(item.months, t);
  if (item.kind === 'checkup') return t('checkups.entryTitle', { age });
  if (item.vaccines?.[0] === 'rsv') return t('checkups.rsvTitle');
  if (item.season !== undefined) {
    const nextYear = twoDigits((item.season + 1) % 100);
    return t('checkups.fluTitle', { season: `${item.season}-${nextYear}` });
  }
  if (item.kind === 'vaccines') {
    return item.months === 0 ? t('checkups.vaccinesAtBirth') : t('checkups.vaccinesTitle', { age });
  }
  return item.months === DENTAL_FIRST_MONTHS
    ? t('checkups.dentistFirst')
    : t('checkups.dentistTitle', { age });
}

export function checkupAge(months: number, t: Translate): string {
  if (months === 0) return t('checkups.atBirth');
  if (months < 1) return t('checkups.firstWeek');
  return months >= 24 && months % 12 === 0
    ? t('time.ageYears', { count: months / 12 })
    : t('time.ageMonths', { count: months });
}

/** The tooth's key is its arch, side and type, joined by dashes. */
export function toothLabel(key: string, t: Translate): string {
  const [arch = '', side = '', type = ''] = key.split('-');
  return t('teeth.entry', {
    name: textOfCode(t, 'teeth.names', type),
    arch: textOfCode(t, 'teeth.arch', arch),
    side: textOfCode(t, 'teeth.side', side),
  });
}
