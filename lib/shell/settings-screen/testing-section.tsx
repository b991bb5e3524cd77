/*
 * Gives testers a way to the preview screen and a choice between views of the trends and the
 * history. The tester flag only decides whether the section shows. The choices are ordinary
 * settings in the common store, so hiding the section doesn't reset them.
 */
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { HISTORY_CHARTS, TRENDS_VIEWS } from '@/settings/settings-fields';
import { useIsTester } from '@/sync/flags';
import { optionsOf } from '@/ui/form/select-option';
import { SelectRow } from '@/ui/form/select-row';
import { NavRow } from '@/ui/kit/nav-row';

import { Section } from './section';

/** What only those see who try out what isn't finished. */
export function TestingSection() {
  const { t } = useTranslation();
  const settings = useSettings();
  // Comes after the other hooks because React needs the same hooks in the same order on every
  // render, also when the flag changes while the screen is open.
  if (!useIsTester()) return null;

  return (
    <Section title={t('preview.group')}>
      <NavRow icon="sparkles" title={t('preview.title')} hint={t('preview.hint')} href="/preview" />
      <SelectRow
        icon="history"
        label={t('settings.trendsView.label')}
        hint={t('settings.historyChart.hint')}
        options={optionsOf(TRENDS_VIEWS, (view) => t(`settings.trendsView.${view}`))}
        value={settings.trendsView}
        onChange={settings.setTrendsView}
      />
      <SelectRow
        icon="history"
        label={t('settings.historyChart.label')}
        hint={t('settings.historyChart.hint')}
        options={optionsOf(HISTORY_CHARTS, (chart) => t(`settings.historyChart.${chart}`))}
        value={settings.historyChart}
        onChange={settings.setHistoryChart}
      />
    </Section>
  );
}
