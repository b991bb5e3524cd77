import { useTranslation } from '@/i18n/i18n';
import { NavRow } from '@/ui/kit/nav-row';

import { Section } from './section';

export function ActivitiesSection() {
  const { t } = useTranslation();
  return (
    <Section title={t('activities.section')}>
      <NavRow icon="edit" title={t('activities.title')} hint={t('activities.hint')} href="/activities" />
      <NavRow icon="sparkles" title={t('discover.title')} hint={t('discover.rowHint')} href="/discover" />
    </Section>
  );
}
