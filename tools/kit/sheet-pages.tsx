/*
 * Shows an entry sheet twice around the same form: once as for a new entry, and once with the data
 * context set to read-only and a family name supplied from above. Each field that needs a value
 * keeps it in a WithValue of its own, so the form can be operated, while saving and deleting do
 * nothing. The read-only flag lives in the shared data context, not in the page, so the page has
 * to put it back when it goes.
 */
import { useEffect } from 'react';

import { useData } from '@/data/diary/data-context';
import { useTranslation } from '@/i18n/i18n';
import { AmountField } from '@/ui/form/amount-field';
import { FieldGroup } from '@/ui/form/field-group';
import { ListSelect } from '@/ui/form/list-select';
import { NoteField } from '@/ui/form/note-field';
import { Segmented } from '@/ui/form/segmented';
import { SwitchRow } from '@/ui/form/switch-row';
import { TextField } from '@/ui/form/text-field';
import { TimeField } from '@/ui/form/time-field';
import { ActiveFamilyName } from '@/ui/frame/active-family-name';
import { SheetScreen } from '@/ui/frame/sheet-screen';

import { WithValue } from './samples';

/** A new entry. */
export function SheetPage() {
  const { t } = useTranslation();
  return (
    <SheetScreen kind="feed" title={t('activity.feed')} onSave={() => undefined}>
      <Form />
    </SheetScreen>
  );
}

/** The same one later, for a member of the family who may only look. */
export function ReadOnlyPage() {
  const { t } = useTranslation();
  const { setReadOnly } = useData();
  // Effects run after rendering, so the page's first render still sees the flag as it was before.
  useEffect(() => {
    setReadOnly(true);
    // Leaving the page sets the flag to false, whatever it was before. Without this, the pages
    // opened afterwards would be read-only too.
    return () => setReadOnly(false);
  }, [setReadOnly]);
  return (
    <ActiveFamilyName value="Família Puigdomènech i Casanovas">
      <SheetScreen kind="feed" title={t('activity.feed')} onSave={() => undefined} onDelete={() => undefined}>
        <Form />
      </SheetScreen>
    </ActiveFamilyName>
  );
}

function Form() {
  const { t } = useTranslation();
  // Serves both the segmented control and the list further down. Both start at formula, but in
  // separate WithValues: choosing breastMilk in one leaves the other at formula.
  const milks = [
    { value: 'breastMilk', label: t('feed.breastMilkShort') },
    { value: 'formula', label: t('feed.formula') },
    { value: 'both', label: t('feed.bothMilks') },
  ];
  // A bare start on the switch means true, and the type argument boolean lets it hold false as
  // well. The text field gets neither value nor handler, so the form knows nothing of what is
  // typed there.
  return (
    <>
      <WithValue start="formula">
        {(value, onChange) => <Segmented options={milks} value={value} onChange={onChange} />}
      </WithValue>
      <FieldGroup>
        <WithValue start={new Date()}>
          {(value, onChange) => (
            <TimeField label={t('common.start')} value={value} onChange={onChange} quickChips />
          )}
        </WithValue>
        <WithValue start={120}>
          {(value, onChange) => (
            <AmountField label={t('diaper.amount')} unit="ml" value={value} step={10} onChange={onChange} />
          )}
        </WithValue>
        <WithValue start="formula">
          {(value, onChange) => (
            <ListSelect label={t('feed.formulaBrand')} options={milks} value={value} onChange={onChange} />
          )}
        </WithValue>
        <WithValue<boolean> start>
          {(value, onChange) => (
            <SwitchRow
              label={t('feed.fromStash')}
              hint={t('feed.fromStashHint')}
              value={value}
              onChange={onChange}
            />
          )}
        </WithValue>
      </FieldGroup>
      <FieldGroup>
        <TextField label={t('routine.customName')} placeholder={t('routine.customPlaceholder')} />
        <WithValue start="">{(value, onChange) => <NoteField value={value} onChange={onChange} />}</WithValue>
      </FieldGroup>
    </>
  );
}
