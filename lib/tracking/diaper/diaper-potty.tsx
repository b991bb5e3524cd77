/*
 * Two switches for potty and accident that exclude each other, though both may be off.
 */
import { useTranslation } from '@/i18n/i18n';
import { FieldGroup } from '@/ui/form/field-group';
import { SwitchRow } from '@/ui/form/switch-row';
import { AppText } from '@/ui/kit/app-text';

import type { DiaperGroupProps } from './diaper-record';

/** For who learns to do without diapers: it went into the potty, or it didn't. */
export function DiaperPotty({ diaper, onChange }: DiaperGroupProps) {
  const { t } = useTranslation();
  const { potty = false, accident = false } = diaper;
  // Each change sends both fields. With an accident marked, switching potty on gives potty true
  // and accident false; switching one off leaves the other as it was.
  return (
    <FieldGroup>
      <AppText variant="label">{t('diaper.pottyTitle')}</AppText>
      <SwitchRow
        label={t('diaper.potty')}
        value={potty}
        onChange={(on) => onChange({ potty: on, accident: accident && !on })}
      />
      <SwitchRow
        label={t('diaper.accident')}
        value={accident}
        onChange={(on) => onChange({ accident: on, potty: potty && !on })}
      />
    </FieldGroup>
  );
}
