/*
 * Edits the specialty and the place of a visit to a doctor. It keeps no state: the values come
 * from the entry's fields, and each change is handed back at once.
 */
import { SPECIALTIES } from '@/health/health-codes';
import { textOfCode, useTranslation } from '@/i18n/i18n';
import { FieldGroup } from '@/ui/form/field-group';
import { ListSelect } from '@/ui/form/list-select';
import { optionsOf } from '@/ui/form/select-option';
import { LONGEST_LINE, TextField } from '@/ui/form/text-field';

import type { HealthFields } from './health-fields';

interface HealthVisitProps {
  value: Pick<HealthFields, 'specialty' | 'specialtyName' | 'place'>;
  /**
   * Gets only the field that changed, so the parent has to merge it into the others and not
   * replace them.
   */
  onChange: (fields: Partial<HealthFields>) => void;
}

/** Who was seen, and where. */
export function HealthVisit({ value, onChange }: HealthVisitProps) {
  const { t } = useTranslation();
  // The name is asked for only when the specialty is "other". Choosing another specialty sends
  // just that code, so a name typed before isn't cleared here.
  const { specialty, specialtyName, place } = value;
  return (
    <FieldGroup>
      <ListSelect
        label={t('health.specialty')}
        options={optionsOf(SPECIALTIES, (code) => t(`health.specialties.${code}`))}
        placeholder={textOfCode(t, 'health.specialties', specialty)}
        value={specialty}
        onChange={(chosen) => onChange({ specialty: chosen })}
      />
      {specialty === 'other' && (
        <TextField
          label={t('health.specialtyName')}
          placeholder={t('health.specialtyNamePlaceholder')}
          maxLength={LONGEST_LINE}
          value={specialtyName}
          onChangeText={(text) => onChange({ specialtyName: text })}
        />
      )}
      <TextField
        label={t('health.place')}
        placeholder={t('health.placePlaceholder')}
        maxLength={LONGEST_LINE}
        value={place}
        onChangeText={(text) => onChange({ place: text })}
      />
    </FieldGroup>
  );
}
