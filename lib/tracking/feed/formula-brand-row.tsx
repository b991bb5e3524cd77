/*
 * Lets the brand of a formula be picked from a list, or typed into a small form at the foot of
 * that list. The chosen brand stays with the parent, through value and onChange, while the
 * family's own brands are kept in a preference. A typed brand goes both ways: it becomes the
 * choice and moves to the front of the stored list.
 */
import { useState } from 'react';

import { usePreference, writePreference } from '@/data/diary/preferences';
import { useTranslation } from '@/i18n/i18n';
import { ListSelect } from '@/ui/form/list-select';
import { LONGEST_LINE, TextField } from '@/ui/form/text-field';
import { ChunkyButton } from '@/ui/kit/chunky-button';

import { brandOptions, withOwnBrand } from './formula-brands';

const PREFERENCE = 'formula.customBrands';

interface FormulaBrandRowProps {
  value: string;
  onChange: (brand: string) => void;
}

/** The brand of a formula, from a list that the family adds to. */
export function FormulaBrandRow({ value, onChange }: FormulaBrandRowProps) {
  const { t } = useTranslation();
  const own = usePreference<string[]>(PREFERENCE, []) ?? [];

  return (
    <ListSelect
      label={t('feed.formulaBrand')}
      placeholder={t('feed.noBrand')}
      options={brandOptions(own, value).map((brand) => ({ value: brand, label: brand }))}
      value={value}
      onChange={onChange}
      footer={(close) => (
        <AddBrand
          onAdd={(brand) => {
            close();
            onChange(brand);
            // The whole new list is written, built from own as this render saw it. Nobody waits
            // for the write, so the choice above does not depend on it.
            void writePreference(PREFERENCE, withOwnBrand(own, brand));
          }}
        />
      )}
    />
  );
}

function AddBrand({ onAdd }: { onAdd: (brand: string) => void }) {
  const { t } = useTranslation();
  const [text, setText] = useState('');

  function add() {
    // Blank text adds nothing, and " Hipp " is passed on as "Hipp". The keyboard's done key and
    // the button both end here.
    if (text.trim()) onAdd(text.trim());
  }

  return (
    <>
      <TextField
        label={t('feed.addBrand')}
        placeholder={t('feed.formulaBrandOther')}
        maxLength={LONGEST_LINE}
        value={text}
        onChangeText={setText}
        returnKeyType="done"
        onSubmitEditing={add}
      />
      <ChunkyButton variant="secondary" label={t('common.add')} onPress={add} />
    </>
  );
}
