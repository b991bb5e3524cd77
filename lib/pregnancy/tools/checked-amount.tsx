import type { ComponentProps } from 'react';
import { View } from 'react-native';

import { AmountField } from '@/ui/form/amount-field';
import { FieldError } from '@/ui/form/field-error';

/** An amount, and under it why it can't be. */
export function CheckedAmount({
  error,
  ...field
}: ComponentProps<typeof AmountField> & { error: string | null }) {
  return (
    <View>
      <AmountField {...field} />
      <FieldError inline message={error} />
    </View>
  );
}
