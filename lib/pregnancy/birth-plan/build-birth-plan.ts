/*
 * Turns a pregnancy record into the document that is shared: a title, the due date, one section
 * for each topic with answers, and the notes at the end. It walks through the question table and
 * looks up the stored choices, so the table decides on order and on which options count.
 */
import { dueDateOf } from '@/data/pregnancy/pregnancy-calendar';
import type { PregnancyRecord } from '@/data/records/baby';
import { calendarText } from '@/data/time/calendar-text';
import { textOfCode, type Translate } from '@/i18n/i18n';
import type { ReportDoc, ReportSection } from '@/insights/report/report-doc';

import { BIRTH_PLAN } from './birth-plan';

/**
 * The tiles of the page use this as well, so an option reads the same there and in the document.
 */
export function optionLabel(t: Translate, question: string, option: string): string {
  return textOfCode(t, `pregnancy.birthPlan.q.${question}.options`, option);
}

/** Only what was answered, in the order of the questions. */
export function buildBirthPlan(
  name: string,
  record: PregnancyRecord,
  t: Translate,
  language: string,
): ReportDoc {
  const choices = record.birthPlan?.choices ?? {};
  // Notes of nothing but spaces become an empty string, which adds no section below.
  const notes = record.birthPlan?.notes?.trim();

  const sections = BIRTH_PLAN.map((section): ReportSection => ({
    title: t(`pregnancy.birthPlan.sections.${section.key}`),
    rows: section.questions.flatMap(({ key, options }) => {
      // Filters the options of the table, not the stored ones: stored `gas, shower` comes out as
      // `shower, gas`, and an option the table doesn't have is dropped.
      const chosen = options.filter((option) => choices[key]?.includes(option));
      const value = chosen.map((option) => optionLabel(t, key, option)).join(', ');
      return value ? { label: t(`pregnancy.birthPlan.q.${key}.title`), value } : [];
    }),
  }));
  if (notes)
    sections.push({ title: t('pregnancy.birthPlan.notesTitle'), rows: [{ label: '', value: notes }] });

  return {
    title: t('pregnancy.birthPlan.docTitle', { name }),
    subtitle: t('pregnancy.birthPlan.subtitle', { date: calendarText(dueDateOf(record), 'date', language) }),
    sections: sections.filter(({ rows }) => rows.length > 0),
    footer: t('pregnancy.birthPlan.footer'),
  };
}
