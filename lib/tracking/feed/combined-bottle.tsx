/*
 * Two volume fields, breast milk and formula, for the bottle within a combined feed, with one
 * error below for both. The amounts stay with the parent: a change in one field sends back a copy
 * of both with that one replaced.
 */
import { VolumeField } from '@/editor/volume-field';
import { useTranslation } from '@/i18n/i18n';
import { FieldError } from '@/ui/form/field-error';
import { FieldGroup } from '@/ui/form/field-group';
import { AppText } from '@/ui/kit/app-text';

import type { ShownMilk } from './combined-feed';

interface CombinedBottleProps {
  /**
   * In the unit on display, not in millilitres: 120 typed as ounces is stored as 3549.
   */
  value: ShownMilk;
  onChange: (milk: ShownMilk) => void;
  error: string | null;
}

/** The bottle of a feed that is also one at the breast. */
export function CombinedBottle({ value, onChange, error }: CombinedBottleProps) {
  const { t } = useTranslation();
  return (
    <FieldGroup>
      <AppText variant="title">{t('feed.bottle')}</AppText>
      <VolumeField
        label={t('feed.breastMilk')}
        value={value.breastMilk}
        onChange={(breastMilk) => onChange({ ...value, breastMilk })}
      />
      <VolumeField
        label={t('feed.formula')}
        value={value.formula}
        onChange={(formula) => onChange({ ...value, formula })}
      />
      <FieldError message={error} inline />
    </FieldGroup>
  );
}
