/*
 * Shows the inputs from which the due date is worked out, and the date that follows from them.
 * MethodTiles sets the method, MethodInputs swaps in the inputs that it needs, and their changes
 * go into the shared form. The form's due, dueError and today come back through the same object,
 * and DueCard shows the result with the error below it.
 */
import { StyleSheet, View } from 'react-native';

import { FURTHEST_DUE_DAYS, gestationalAge, OLDEST_DUE_DAYS } from '@/data/pregnancy/pregnancy-calendar';
import { calendarText } from '@/data/time/calendar-text';
import { addDays } from '@/data/time/dates';
import { useTranslation } from '@/i18n/i18n';
import { AmountField } from '@/ui/form/amount-field';
import { DateField } from '@/ui/form/date-field';
import { FieldError } from '@/ui/form/field-error';
import { optionsOf } from '@/ui/form/select-option';
import { TitledChoice } from '@/ui/form/titled-choice';
import { InfoHint } from '@/ui/frame/info-hint';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { useTheme } from '@/ui/theme/theme-context';

import { ageLine } from '../weeks/age-texts';
import { MethodTiles } from './method-tiles';
import type { PregnancyForm } from './use-pregnancy-form';

/** How far back a period, a scan or a transfer can be picked. */
const OLDEST_DAYS = -300;

export function PregnancyDateFields({ form }: { form: PregnancyForm }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const { method } = form.fields;
  // The key gives each method an InfoHint of its own, so state from the former method's hint isn't
  // carried over.
  return (
    <View style={{ gap: space.md }}>
      <MethodTiles value={method} onChange={(chosen) => form.change({ method: chosen })} />
      <InfoHint
        key={method}
        label={t('pregnancy.form.methodHintLabel')}
        text={t(`pregnancy.form.methodHint.${method}`)}
      />
      <MethodInputs form={form} />
      <View>
        <DueCard form={form} />
        <FieldError inline message={form.dueError} />
      </View>
    </View>
  );
}

function MethodInputs({ form: { fields, change, today } }: { form: PregnancyForm }) {
  const { t } = useTranslation();

  // Counted from the form's today: on 10 March 2025 the earliest day to pick is 14 May 2024.
  const pastDay = (field: 'lmp' | 'scanDate' | 'transferDate', label: string) => (
    <DateField
      label={label}
      value={fields[field]}
      minimumDate={addDays(today, OLDEST_DAYS)}
      onChange={(day) => change({ [field]: day })}
    />
  );
  // The key matters when the method changes. Both 'lmp' and 'ultrasound' have an AmountField in
  // second place, and without a key React would reuse the one for the cycle, with its state, for
  // the weeks of the scan.
  const amount = (field: 'cycleDays' | 'scanWeeks' | 'scanDays', label: string, unit: string) => (
    <AmountField
      key={field}
      label={label}
      unit={unit}
      step={1}
      value={fields[field]}
      onChange={(value) => change({ [field]: value })}
    />
  );

  // Swaps the inputs and not the values: a tile sends the method alone, so this switch clears none
  // of the other methods' fields.
  switch (fields.method) {
    case 'lmp':
      return (
        <>
          {pastDay('lmp', t('pregnancy.form.lmp'))}
          {amount('cycleDays', t('pregnancy.form.cycle'), t('pregnancy.form.daysUnit'))}
        </>
      );
    case 'ultrasound':
      return (
        <>
          {pastDay('scanDate', t('pregnancy.form.scanDate'))}
          {amount('scanWeeks', t('pregnancy.form.scanWeeks'), t('pregnancy.form.weeksUnit'))}
          {amount('scanDays', t('pregnancy.form.scanDays'), t('pregnancy.form.daysUnit'))}
        </>
      );
    // The choice works on texts, so embryoDays goes in as a string and comes back as the number 3
    // or 5.
    case 'ivf':
      return (
        <>
          {pastDay('transferDate', t('pregnancy.form.transfer'))}
          <TitledChoice
            title={t('pregnancy.form.embryo')}
            options={optionsOf(['3', '5'], (days) => t('pregnancy.form.embryoDays', { count: Number(days) }))}
            value={String(fields.embryoDays)}
            onChange={(days) => change({ embryoDays: days === '3' ? 3 : 5 })}
          />
        </>
      );
    // Here the user picks the due date itself, which can lie ahead of today, so the limits are
    // those of a due date and not OLDEST_DAYS.
    case 'manual':
      return (
        <DateField
          label={t('pregnancy.form.dueDate')}
          value={fields.manualDue}
          minimumDate={addDays(today, OLDEST_DUE_DAYS)}
          maximumDate={addDays(today, FURTHEST_DUE_DAYS)}
          onChange={(manualDue) => change({ manualDue })}
        />
      );
  }
}

/**
 * The date can be invalid because a Date reaches no further than 100 million days from 1970;
 * getTime() is then NaN and a dash is shown. The age is left out while there is an error, so
 * gestationalAge isn't asked about a date that the form rejects.
 */
function DueCard({ form: { due, dueError, today } }: { form: PregnancyForm }) {
  const { t, language } = useTranslation();
  const palette = useTheme().colors.activity.pregnancy;
  return (
    <Card background={palette.soft} style={styles.card}>
      <AppText variant="label" color={palette.onMuted} style={styles.centred}>
        {t('pregnancy.form.result')}
      </AppText>
      <AppText variant="title" color={palette.on} aria-live="polite" style={styles.centred}>
        {/* A cycle of a billion days ends on no date. */}
        {Number.isNaN(due.getTime()) ? '—' : calendarText(due, 'date', language)}
      </AppText>
      {!dueError && (
        <AppText variant="caption" color={palette.onMuted} style={styles.centred}>
          {ageLine(gestationalAge(due, today), t)}
        </AppText>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center' },
  centred: { textAlign: 'center' },
});
