/*
 * Takes a temperature and shows either what is wrong with it or, for a young infant, a fever
 * warning. The number stays as it was typed and is converted only for the comparison.
 */
import { View } from 'react-native';

import { FEVER_C } from '@/health/young-infant';
import { useTranslation } from '@/i18n/i18n';
import { AmountField } from '@/ui/form/amount-field';
import { FieldError } from '@/ui/form/field-error';

import { celsius, temperatureError } from './health-fields';
import { HealthWarning } from './health-warning';

const USUAL_C = 37;

interface HealthTemperatureProps {
  /**
   * May be in °F as well, so it has to pass through celsius before it is compared with a limit.
   */
  value: number;
  onChange: (temperature: number) => void;
  youngInfant: boolean;
}

export function HealthTemperature({ value, onChange, youngInfant }: HealthTemperatureProps) {
  const { t } = useTranslation();
  // A translation key when the value can't be accepted; it also holds back the fever warning, so
  // that a mistyped number doesn't alarm anyone.
  const error = temperatureError(value);
  return (
    <>
      <View>
        <AmountField
          label={t('health.temperature')}
          unit="°C"
          step={0.1}
          first={USUAL_C}
          value={value}
          onChange={onChange}
        />
        <FieldError message={error && t(error)} inline />
      </View>
      {youngInfant && !error && celsius(value) >= FEVER_C && (
        <HealthWarning>{t('health.youngFever')}</HealthWarning>
      )}
    </>
  );
}
