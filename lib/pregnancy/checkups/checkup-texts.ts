import { calendarText } from '@/data/time/calendar-text';
import type { Translate } from '@/i18n/i18n';

import type { CheckupRow, PregnancyCheckup } from './prenatal-checkups';

export function checkupTitle({ key }: CheckupRow, t: Translate): string {
  return t(`pregnancy.checkups.items.${key}.title`);
}

export function checkupWeeks({ from, to }: CheckupRow, t: Translate): string {
  return from === to
    ? t('pregnancy.checkups.week', { week: from })
    : t('pregnancy.checkups.weeks', { from, to });
}

export function checkupStatus(
  { status, start, doneOn }: PregnancyCheckup,
  t: Translate,
  language: string,
): string {
  const date = calendarText(doneOn ?? start, 'dayAndMonth', language);
  return t(status === 'done' ? 'pregnancy.checkups.doneOn' : `pregnancy.checkups.status.${status}`, { date });
}
