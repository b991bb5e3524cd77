import { VolumeField } from '@/editor/volume-field';
import { useTranslation } from '@/i18n/i18n';
import { FieldError } from '@/ui/form/field-error';
import { FieldGroup } from '@/ui/form/field-group';
import { AppText } from '@/ui/kit/app-text';

interface CombinedBottleProps {
  /** In the user's unit, as the formula is. */
  breastMilk: number;
  formula: number;
  onBreastMilk: (amount: number) => void;
  onFormula: (amount: number) => void;
  error: string | null;
}

/** The bottle of a feed that is also one at the breast. */
export function CombinedBottle({ breastMilk, formula, onBreastMilk, onFormula, error }: CombinedBottleProps) {
  const { t } = useTranslation();
  return (
    <FieldGroup>
      <AppText variant="title">{t('feed.bottle')}</AppText>
      <VolumeField label={t('feed.breastMilk')} value={breastMilk} onChange={onBreastMilk} />
      <VolumeField label={t('feed.formula')} value={formula} onChange={onFormula} />
      <FieldError message={error} inline />
    </FieldGroup>
  );
}
