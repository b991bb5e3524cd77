/*
 * Turns a checkup into the words that the list and the card on top of it share: title, weeks and
 * status.
 */
import { calendarText } from '@/data/time/calendar-text';
import type { Translate } from '@/i18n/i18n';

import type { CheckupRow, PregnancyCheckup } from './prenatal-checkups';

export function checkupTitle({ key }: CheckupRow, t: Translate): string {
  return t(`pregnancy.checkups.items.${key}.title`);
}

/**
 * A window within a single week is named once: 12 to 12 gives one week, 24 to 28 gives both.
 */
export function checkupWeeks({ from, to }: CheckupRow, t: Translate): string {
  return from === to
    ? t('pregnancy.checkups.week', { week: from })
    : t('pregnancy.checkups.weeks', { from, to });
}

/** What is ticked after its weeks was mostly done in them, on a day that nobody has told. */
export function doneText({ doneOn, end }: PregnancyCheckup) {
  return doneOn && doneOn > end ? 'pregnancy.checkups.markedOn' : 'pregnancy.checkups.doneOn';
}

/**
 * The date is the day it was ticked or, before that, the day its window opens.
 */
export function checkupStatus(item: PregnancyCheckup, t: Translate, language: string): string {
  const { status, start, doneOn } = item;
  const date = calendarText(doneOn ?? start, 'dayAndMonth', language);
  return t(status === 'done' ? doneText(item) : `pregnancy.checkups.status.${status}`, { date });
}
