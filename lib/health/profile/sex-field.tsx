/*
 * Offers girl, boy or no answer as one choice, whose value is held by the caller.
 */
import type { Sex } from '@/data/records/baby';
import { useTranslation } from '@/i18n/i18n';
import { TitledChoice } from '@/ui/form/titled-choice';

/**
 * 'none' exists only while editing: `useBabyForm` turns it into null for storing.
 */
interface SexFieldProps {
  value: Sex | 'none';
  onChange: (sex: Sex | 'none') => void;
}

/** Of a baby who is born. */
export function SexField(field: SexFieldProps) {
  const { t } = useTranslation();
  return (
    <TitledChoice
      title={t('onboarding.sex')}
      options={[
        { value: 'girl', label: t('onboarding.girl') },
        { value: 'boy', label: t('onboarding.boy') },
        { value: 'none', label: '—' },
      ]}
      {...field}
    />
  );
}
