/*
 * Lets the user choose a report's period, with two date fields when the choice is `custom`. It
 * keeps no state: the choice and the days come in as props, and each change goes back through a
 * callback.
 */
import { useTranslation } from '@/i18n/i18n';
import { DateField } from '@/ui/form/date-field';
import { Segmented } from '@/ui/form/segmented';
import { Card } from '@/ui/kit/card';
import { useTheme } from '@/ui/theme/theme-context';

import { PERIOD_CHOICES, type PeriodChoice, type ReportDays } from './report-period';

interface PeriodFieldsProps {
  choice: PeriodChoice;
  onChoice: (choice: PeriodChoice) => void;
  /**
   * Each field hands back both days, its own new one and the other unchanged. The two limit each
   * other, so `from` can't be picked after `to`. `to` has no latest date and may lie ahead.
   */
  custom: ReportDays;
  onCustom: (days: ReportDays) => void;
  birthDate: Date;
}

export function PeriodFields({ choice, onChoice, custom, onCustom, birthDate }: PeriodFieldsProps) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const { from, to } = custom;
  return (
    <>
      <Segmented
        label={t('trends.period')}
        options={PERIOD_CHOICES.map((value) => ({ value, label: t(`report.periods.${value}`) }))}
        value={choice}
        onChange={onChoice}
      />
      {choice === 'custom' && (
        <Card style={{ paddingHorizontal: space.md, paddingVertical: space.sm }}>
          <DateField
            inline
            label={t('report.from')}
            value={from}
            minimumDate={birthDate}
            maximumDate={to}
            onChange={(date) => onCustom({ from: date, to })}
          />
          <DateField
            inline
            label={t('report.to')}
            value={to}
            minimumDate={from}
            onChange={(date) => onCustom({ from, to: date })}
          />
        </Card>
      )}
    </>
  );
}
