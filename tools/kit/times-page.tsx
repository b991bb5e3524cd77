/*
 * Shows the date and time fields in their different forms: alone, in a group, stacked, inline,
 * with quick chips, and with a clear button's label and an error. Each field gets its first value
 * from the two dates worked out at the top and then keeps its own in a WithValue, so changing one
 * leaves the others alone.
 */
import { useTranslation } from '@/i18n/i18n';
import { DateField } from '@/ui/form/date-field';
import { FieldGroup } from '@/ui/form/field-group';
import { TimeField } from '@/ui/form/time-field';

import { Samples, WithValue } from './samples';

export function TimesPage() {
  const { t } = useTranslation();
  // Made anew on each render, but the fields keep the date of their first one.
  const now = new Date();
  // The day before at 23:48 local time. On the first of a month the day becomes 0, which Date
  // takes as the last day of the month before: 1 March gives 28 or 29 February.
  const lateYesterday = new Date(now.getFullYear(), now.getMonth(), now.getDate() - 1, 23, 48);
  // The error under the end time is a fixed text, shown whatever the two times are.
  return (
    <Samples>
      <WithValue start={now}>
        {(value, onChange) => (
          <DateField label={t('onboarding.birthDate')} value={value} onChange={onChange} />
        )}
      </WithValue>
      <FieldGroup>
        <WithValue start={lateYesterday}>
          {(value, onChange) => (
            <TimeField label={t('common.start')} value={value} onChange={onChange} quickChips />
          )}
        </WithValue>
        <WithValue start={now}>
          {(value, onChange) => (
            <TimeField
              label={t('common.end')}
              value={value}
              onChange={onChange}
              onClear={() => undefined}
              clearLabel={t('sleep.clearEnd')}
              error={t('entry.endBeforeStart')}
            />
          )}
        </WithValue>
        <WithValue start={now}>
          {(value, onChange) => (
            <TimeField label={t('health.appointmentAt')} value={value} onChange={onChange} />
          )}
        </WithValue>
        <WithValue start={now}>
          {(value, onChange) => (
            <TimeField stacked label={t('sleep.wakingAdd')} value={value} onChange={onChange} />
          )}
        </WithValue>
        <WithValue start={now}>
          {(value, onChange) => (
            <DateField inline label={t('common.date')} value={value} onChange={onChange} />
          )}
        </WithValue>
      </FieldGroup>
    </Samples>
  );
}
