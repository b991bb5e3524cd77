/*
 * Shows the fields for the name, the number of babies and the sex of each. Nothing is kept here:
 * values come from the form's fields and go back through change. The first baby's sex is a field
 * of its own while the others share the pair otherSexes, so both are joined into one list for
 * drawing.
 */
import { View } from 'react-native';

import { LONGEST_NAME } from '@/data/records/baby';
import { useTranslation } from '@/i18n/i18n';
import { TextField } from '@/ui/form/text-field';
import { TitledChoice } from '@/ui/form/titled-choice';
import { useTheme } from '@/ui/theme/theme-context';

import type { SexChoice } from './pregnancy-draft';
import type { PregnancyForm } from './use-pregnancy-form';

/**
 * Turns the option's text back into a number of the type 1, 2 or 3, where Number(count) would give
 * a plain number.
 */
const BABIES = { '1': 1, '2': 2, '3': 3 } as const;

export function PregnancyBabyFields({ form: { fields, change } }: { form: PregnancyForm }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const [second, third] = fields.otherSexes;
  // The pair is sent whole, so each change carries the other half along: with ['boy', 'none'],
  // picking 'girl' for the second baby sends ['girl', 'none']. For twins the third entry is cut
  // off below but keeps its value in the form.
  const sexes: { value: SexChoice; onChange: (sex: SexChoice) => void }[] = [
    { value: fields.sex, onChange: (sex) => change({ sex }) },
    { value: second, onChange: (sex) => change({ otherSexes: [sex, third] }) },
    { value: third, onChange: (sex) => change({ otherSexes: [second, sex] }) },
  ];

  return (
    <View style={{ gap: space.md }}>
      <TextField
        label={t('pregnancy.form.name')}
        placeholder={t('pregnancy.defaultName')}
        autoCapitalize="words"
        maxLength={LONGEST_NAME}
        value={fields.name}
        onChangeText={(name) => change({ name })}
      />
      <TitledChoice
        title={t('pregnancy.form.babies')}
        options={[
          { value: '1', label: t('pregnancy.form.single') },
          { value: '2', label: t('pregnancy.form.twins') },
          { value: '3', label: t('pregnancy.form.triplets') },
        ]}
        value={`${fields.babies}` as const}
        onChange={(count) => change({ babies: BABIES[count] })}
      />
      {sexes.slice(0, fields.babies).map((choice, index) => (
        <TitledChoice
          key={index}
          title={fields.babies === 1 ? t('pregnancy.form.sex') : t('pregnancy.form.sexOf', { n: index + 1 })}
          options={[
            { value: 'girl', label: t('onboarding.girl') },
            { value: 'boy', label: t('onboarding.boy') },
            { value: 'none', label: t('pregnancy.form.sexUnknown') },
          ]}
          {...choice}
        />
      ))}
    </View>
  );
}
