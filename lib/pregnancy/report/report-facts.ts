import type { PregnancyRecord } from '@/data/records/baby';
import type { Translate } from '@/i18n/i18n';

import type { PregnancyEntry } from '../entries/pregnancy-entries';

/** What every section of the report is written from. */
export interface ReportFacts {
  pregnancy: PregnancyRecord;
  /** The time that the report is made for. */
  at: Date;
  /** Newest first. */
  entries: readonly PregnancyEntry[];
  t: Translate;
  locale: string;
  dateText(date: Date): string;
  /** "12+3". */
  weekText(date: Date): string;
  /** In the user's unit. */
  weightText(kg: number): string;
}
