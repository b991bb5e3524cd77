/*
 * Sets up a text field for an address, without capitals or correction; the caller holds the value,
 * and gets it as typed, spaces included.
 */
import type { TextInputProps } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { TextField } from '@/ui/form/text-field';

export function EmailField(input: Pick<TextInputProps, 'value' | 'onChangeText' | 'onSubmitEditing'>) {
  const { t } = useTranslation();
  return (
    <TextField
      label={t('sync.email')}
      placeholder={t('sync.emailPlaceholder')}
      keyboardType="email-address"
      autoCapitalize="none"
      autoCorrect={false}
      autoComplete="email"
      {...input}
    />
  );
}
