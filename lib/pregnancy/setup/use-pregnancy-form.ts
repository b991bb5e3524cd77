import { useState } from 'react';

import type { Baby, PregnancyRecord, Sex } from '@/data/records/baby';
import { useTranslation } from '@/i18n/i18n';
import { useMinute } from '@/ui/kit/use-minute';

import type { PregnancyRole } from '../record/pregnancy-role';
import {
  dueErrorOf,
  dueOf,
  openedDraft,
  type PregnancyDraft,
  recordFieldsOf,
  sexOf,
} from './pregnancy-draft';

export interface PregnancyFormValues {
  name: string;
  sex: Sex | null;
  due: Date;
  /** Only what the form knows of: a change to the stored record, or the start of a new one. */
  pregnancy: PregnancyRecord;
  role: PregnancyRole;
}

export interface PregnancyForm {
  fields: PregnancyDraft;
  change(fields: Partial<PregnancyDraft>): void;
  today: Date;
  due: Date;
  dueError: string | null;
  /** What it would have said as it was opened. */
  untouched: PregnancyFormValues;
  /** None while `dueError` stands. Nothing is written: that is up to the screen. */
  submit(): PregnancyFormValues | null;
}

/** The state of the three groups of fields, which a screen may put on one page or on a step each. */
export function usePregnancyForm(baby: Baby | null, role: PregnancyRole = 'self'): PregnancyForm {
  const { t } = useTranslation();
  const today = new Date(useMinute());
  const defaultName = t('pregnancy.defaultName');
  const [opened] = useState(() => openedDraft(baby, role, defaultName, today));
  const [fields, setFields] = useState(opened);
  const due = dueOf(fields);
  const error = dueErrorOf(fields, today);

  return {
    fields,
    change: (changed) => setFields((before) => ({ ...before, ...changed })),
    today,
    due,
    dueError: error && t(error),
    untouched: valuesOf(opened, defaultName),
    submit: () => (error ? null : valuesOf(fields, defaultName)),
  };
}

function valuesOf(draft: PregnancyDraft, defaultName: string): PregnancyFormValues {
  const { name, sex, role } = draft;
  return {
    name: name.trim() || defaultName,
    sex: sexOf(sex),
    due: dueOf(draft),
    pregnancy: recordFieldsOf(draft),
    role,
  };
}
