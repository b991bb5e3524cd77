import { useState } from 'react';

import { validateBirthDate } from '@/data/entry/validate-entry';
import type { Baby, Sex } from '@/data/records/baby';
import { isSameDay } from '@/data/time/dates';
import { PRETERM_WEEKS, pretermWeeksAt } from '@/food/baby-age';
import { useTranslation } from '@/i18n/i18n';
import type { TextKey } from '@/i18n/keys';
import { withTime } from '@/ui/form/calendar';
import { useMinute } from '@/ui/kit/use-minute';

export const FEWEST_WEEKS = 22;
const USUAL_PRETERM_WEEKS = 34;

export type BabyFormValues = Pick<Baby, 'name' | 'sex' | 'birthDate' | 'gestationWeeks'>;

export interface BabyForm {
  fields: {
    name: string;
    setName(name: string): void;
    sex: Sex | 'none';
    setSex(sex: Sex | 'none'): void;
    birthDate: Date;
    setBirthDate(date: Date): void;
    preterm: boolean;
    setPreterm(preterm: boolean): void;
    weeks: number;
    setWeeks(weeks: number): void;
  };
  /** Translated. A missing name is one only once the user has tried to submit. */
  errors: Record<'name' | 'birth' | 'weeks', string | null>;
  /** What it would have said as it was opened. */
  untouched: BabyFormValues;
  /** None while something is wrong. */
  submit(): BabyFormValues | null;
}

/**
 * The details of a born baby while they are entered; of a new one, unless a baby is given. Where the due date is known,
 * the weeks follow the birth date.
 */
export function useBabyForm(baby?: Baby | null, due?: Date | null): BabyForm {
  const { t } = useTranslation();
  const minute = useMinute();
  const [name, setName] = useState(baby?.name ?? '');
  const [sex, setSex] = useState<Sex | 'none'>(baby?.sex ?? 'none');
  const [birthDate, setBirthDate] = useState(() => baby?.birthDate ?? new Date());
  const [preterm, setPreterm] = useState((baby?.gestationWeeks ?? PRETERM_WEEKS) < PRETERM_WEEKS);
  const [weeks, setWeeks] = useState(baby?.gestationWeeks ?? USUAL_PRETERM_WEEKS);
  const [attempted, setAttempted] = useState(false);

  function changeBirthDate(day: Date) {
    const time = baby ? atTimeOf(baby.birthDate, day) : day;
    setBirthDate(time);
    if (!due) return;
    const known = pretermWeeksAt(due, time);
    setPreterm(known !== null);
    setWeeks(known ?? USUAL_PRETERM_WEEKS);
  }

  const nameMissing = name.trim() === '';
  const birthError = birthDateError(birthDate, baby?.birthDate, new Date(minute));
  // What is stored is whole weeks, and 36.5 would be stored as term.
  const wholeWeeks = Math.round(weeks);
  const values = {
    name: name.trim(),
    sex: sex === 'none' ? null : sex,
    birthDate,
    gestationWeeks: preterm ? wholeWeeks : null,
  };
  const [untouched] = useState(values);
  const weeksWrong = preterm && (weeks < FEWEST_WEEKS || wholeWeeks >= PRETERM_WEEKS);

  return {
    fields: {
      name,
      setName,
      sex,
      setSex,
      birthDate,
      setBirthDate: changeBirthDate,
      preterm,
      setPreterm,
      weeks,
      setWeeks,
    },
    errors: {
      name: attempted && nameMissing ? t('onboarding.nameRequired') : null,
      birth: birthError && t(birthError),
      weeks: weeksWrong ? t('baby.pretermWeeksError') : null,
    },
    untouched,
    submit() {
      setAttempted(true);
      if (nameMissing || birthError || weeksWrong) return null;
      return values;
    },
  };
}

/** Only a day is picked: the hour of a birth is known from before. */
function atTimeOf(birth: Date, day: Date): Date {
  return withTime(day, birth.getHours(), birth.getMinutes(), undefined, new Date());
}

/** A child who has grown too old to be added can still be renamed. */
function birthDateError(date: Date, stored: Date | undefined, now: Date): TextKey | null {
  const error = validateBirthDate(date, now);
  return error === 'onboarding.birthTooOld' && stored && isSameDay(date, stored) ? null : error;
}
