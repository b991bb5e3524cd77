/*
 * Asks for the baby's name and greets the baby as soon as there is one. The field edits the raw
 * text in the form, while `name` is the trimmed one from useWelcome.
 */
import { StyleSheet, View } from 'react-native';

import { LONGEST_NAME } from '@/data/records/baby';
import { useTranslation } from '@/i18n/i18n';
import { TextField } from '@/ui/form/text-field';
import { Mascot } from '@/ui/kit/mascot';

import type { Welcome } from '../use-welcome';
import { Question } from './question';
import { Say } from './say';

/**
 * A name of spaces alone is '' here, so there is no greeting and the keyboard's key doesn't lead
 * on, just as the main button is disabled. The field focuses itself, hence no takesReader.
 */
export function NameStep({ name, babyForm: { fields }, next }: Welcome) {
  const { t } = useTranslation();
  return (
    <Question
      eyebrow={t('welcome.name.eyebrow')}
      title={t('welcome.name.title')}
      hint={t('welcome.name.hint')}
      takesReader={false}
    >
      <TextField
        label={t('onboarding.name')}
        placeholder={t('onboarding.namePlaceholder')}
        autoCapitalize="words"
        autoFocus
        maxLength={LONGEST_NAME}
        returnKeyType="next"
        value={fields.name}
        onChangeText={fields.setName}
        onSubmitEditing={name ? next : undefined}
      />
      {name !== '' && <Say text={t('welcome.name.hello', { name })} />}
      <View style={styles.mascot}>
        <Mascot size={120} />
      </View>
    </Question>
  );
}

const styles = StyleSheet.create({
  mascot: { alignItems: 'center' },
});
