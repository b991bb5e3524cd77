/*
 * Offers the app's languages and 'system'. The row shows a local copy of the choice, which is
 * loaded once on mount; a pick updates the copy and is handed to setLanguage.
 */
import { useEffect, useState } from 'react';

import { type LanguageChoice, restoreLanguage, setLanguage, useTranslation } from '@/i18n/i18n';
import { LANGUAGES } from '@/i18n/tables-types';
import { optionsOf } from '@/ui/form/select-option';
import { SelectRow } from '@/ui/form/select-row';

import { Section } from './section';

const CHOICES: readonly LanguageChoice[] = ['system', ...LANGUAGES];

export function LanguageSection() {
  const { t } = useTranslation();
  // Stands in until restoreLanguage resolves, so 'system' can show briefly although another
  // language was chosen.
  const [choice, setChoice] = useState<LanguageChoice>('system');

  useEffect(() => {
    void restoreLanguage().then(setChoice);
  }, []);

  function choose(language: LanguageChoice) {
    // Set first, so that the row changes without waiting for setLanguage.
    setChoice(language);
    void setLanguage(language);
  }

  return (
    <Section title={t('settings.language')}>
      <SelectRow
        icon="language"
        label={t('settings.languageRow')}
        options={optionsOf(CHOICES, (language) => t(`settings.languages.${language}`))}
        value={choice}
        onChange={choose}
      />
    </Section>
  );
}
