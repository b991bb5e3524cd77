/*
 * Offers three optional facts about a sleep as chips, behind a row that opens and closes them.
 * Whether the group is open is the only state kept here; the facts belong to the parent. Each chip
 * choice passes back a copy of the details with its own field replaced, and the parent has to
 * return that as value for the choice to show.
 */
import { useState } from 'react';

import { SLEEP_FELL_ASLEEP, SLEEP_PLACES, SLEEP_WOKE_UP } from '@/data/entry/entry';
import { useTranslation } from '@/i18n/i18n';
import { shownName } from '@/platform/screen/shown-name';
import { ChipChoice } from '@/ui/form/chip-choice';
import { FieldGroup } from '@/ui/form/field-group';
import { optionsOf } from '@/ui/form/select-option';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press-row';
import { RowText } from '@/ui/kit/row-text';
import { useTheme } from '@/ui/theme/theme-context';

import type { SleepDetails } from './sleep-draft';

interface SleepDetailsGroupProps {
  value: SleepDetails;
  /**
   * Receives the complete details and not just the changed field, so the parent can store them as
   * they come.
   */
  onChange: (details: SleepDetails) => void;
}

/** Folded away until something is known. */
export function SleepDetailsGroup({ value, onChange }: SleepDetailsGroupProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  // One known detail is enough to begin unfolded, so that nothing already recorded is hidden. This
  // is read on the first render only: choosing or clearing a detail later doesn't fold or unfold
  // the group.
  const [open, setOpen] = useState(Boolean(value.fellAsleep ?? value.place ?? value.wokeUp));

  // The hint is for the folded row only. Both the accessible name and the visible text use it, so
  // the two stay the same.
  const hint = open ? undefined : t('sleep.detailsHint');
  return (
    <FieldGroup>
      <PressRow
        role="button"
        aria-expanded={open}
        {...shownName(t('sleep.details'), hint)}
        onPress={() => setOpen(!open)}
      >
        <RowText title={t('sleep.details')} hint={hint} />
        <Icon name={open ? 'chevronUp' : 'chevronDown'} color={colors.textMuted} />
      </PressRow>
      {open && (
        <>
          <ChipChoice
            kind="sleep"
            title={t('sleep.fellAsleepTitle')}
            options={optionsOf(SLEEP_FELL_ASLEEP, (code) => t(`sleep.fellAsleep.${code}`))}
            value={value.fellAsleep}
            onChange={(fellAsleep) => onChange({ ...value, fellAsleep })}
          />
          <ChipChoice
            kind="sleep"
            title={t('sleep.placeTitle')}
            options={optionsOf(SLEEP_PLACES, (code) => t(`sleep.place.${code}`))}
            value={value.place}
            onChange={(place) => onChange({ ...value, place })}
          />
          <ChipChoice
            kind="sleep"
            title={t('sleep.wokeUpTitle')}
            options={optionsOf(SLEEP_WOKE_UP, (code) => t(`sleep.wokeUp.${code}`))}
            value={value.wokeUp}
            onChange={(wokeUp) => onChange({ ...value, wokeUp })}
          />
        </>
      )}
    </FieldGroup>
  );
}
