/*
 * Lets the user pick a relationship from a list or write their own. A listed choice is saved at
 * once, while own words wait until the text field is submitted or left. The parent holds the saved
 * value, and this keeps only the draft and whether the field is wanted.
 */
import { useState } from 'react';

import { useTranslation } from '@/i18n/i18n';
import { ListSelect } from '@/ui/form/list-select';
import { optionsOf } from '@/ui/form/select-option';
import { TextField } from '@/ui/form/text-field';

import { isRelationshipKey, RELATIONSHIPS } from '../relationship';

/** Never stored: it opens the field. */
const OTHER = 'other';
const LONGEST = 40;

interface RelationshipPickerProps {
  value: string | null;
  /** Gets a key, or the user's own words. */
  onSave: (relationship: string) => void;
  label?: string;
  placeholder?: string;
}

export function RelationshipPicker({ value, onSave, label, placeholder }: RelationshipPickerProps) {
  const { t } = useTranslation();
  // A saved value that is no known key must be the user's own words. They fill the field and open
  // it from the start.
  const ownWords = value && !isRelationshipKey(value) ? value : '';
  const [wantsOther, setWantsOther] = useState(ownWords !== '');
  // Choosing a key doesn't clear it, so coming back to the text field brings the words back.
  const [draft, setDraft] = useState(ownWords);
  // Own words keep the list on OTHER until a saved key arrives as `value`. With nothing saved it
  // is an empty string.
  const selected = wantsOther || ownWords ? OTHER : (value ?? '');
  // Blank text is never saved. Leaving the field also skips text equal to the saved value, so
  // tapping in and out saves nothing.
  const typed = draft.trim();

  function choose(choice: string) {
    setWantsOther(choice === OTHER);
    // OTHER itself is no answer: it opens the field and leaves the saved value as it was.
    if (choice !== OTHER) onSave(choice);
  }

  return (
    <>
      <ListSelect<string>
        label={label ?? t('sync.relationshipTitle')}
        placeholder={placeholder ?? t('sync.relationshipAsk')}
        options={[
          ...optionsOf(RELATIONSHIPS, (key) => t(`sync.relationship.${key}`)),
          { value: OTHER, label: t('sync.relationshipOther') },
        ]}
        value={selected}
        onChange={choose}
      />
      {selected === OTHER && (
        <TextField
          label={t('sync.relationshipOther')}
          placeholder={t('sync.relationshipOtherPlaceholder')}
          maxLength={LONGEST}
          returnKeyType="done"
          value={draft}
          onChangeText={setDraft}
          onSubmitEditing={() => typed && onSave(typed)}
          onBlur={() => typed && typed !== value && onSave(typed)}
        />
      )}
    </>
  );
}
