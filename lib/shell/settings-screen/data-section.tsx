/*
 * Gathers the rows that lead to the import, the CSV export and the report, with ClosedPregnancies
 * below them. That component gets no props, so it has to find what it shows by itself.
 */
import { ClosedPregnancies } from '@/health/profile/closed-pregnancies';
import { useTranslation } from '@/i18n/i18n';
import { NavRow } from '@/ui/kit/nav-row';

import { Section } from './section';

export function DataSection() {
  const { t } = useTranslation();
  return (
    <Section title={t('settingsGroups.data')}>
      <NavRow icon="download" title={t('import.title')} hint={t('import.hint')} href="/import" />
      <NavRow icon="share" title={t('report.csv.rowTitle')} hint={t('report.csv.rowHint')} href="/export" />
      <NavRow icon="report" title={t('report.exportTitle')} hint={t('report.exportHint')} href="/report" />
      <ClosedPregnancies />
    </Section>
  );
}
