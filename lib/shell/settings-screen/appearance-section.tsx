/*
 * Lets the user pick a theme style and a mode. Both are read from the theme context and written
 * straight back to it, so the section keeps no state of its own.
 */
import { useTranslation } from '@/i18n/i18n';
import { optionsOf } from '@/ui/form/select-option';
import { SelectRow } from '@/ui/form/select-row';
import { THEME_MODES, useThemeContext } from '@/ui/theme/theme-context';
import { THEME_STYLES } from '@/ui/theme/theme-styles';

import { Section } from './section';

export function AppearanceSection() {
  const { t } = useTranslation();
  const { styleId, setStyleId, mode, setMode } = useThemeContext();
  // Labels are translated on every render and so follow a change of language. With a single style
  // there is nothing to choose, and its row is left out.
  const styles = Object.values(THEME_STYLES).map(({ id, labelKey }) => ({ value: id, label: t(labelKey) }));

  return (
    <Section title={t('settingsGroups.appearance')}>
      {styles.length > 1 && (
        <SelectRow
          icon="palette"
          label={t('settings.style')}
          options={styles}
          value={styleId}
          onChange={setStyleId}
        />
      )}
      <SelectRow
        icon="sleep"
        label={t('settings.mode')}
        options={optionsOf(THEME_MODES, (value) => t(`settings.modesShort.${value}`))}
        value={mode}
        onChange={setMode}
      />
    </Section>
  );
}
