/*
 * Renders the settings rows that lead to the activities and to the discover screen. The first is
 * left out while the baby is still expected, since '/activities' is in ProfileGuard's BORN_ONLY
 * list; '/discover' is not, so its row stays.
 */
import { useBaby } from '@/data/diary/data-context';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import { useTranslation } from '@/i18n/i18n';
import { NavRow } from '@/ui/kit/nav-row';

import { Section } from './section';

export function ActivitiesSection() {
  const { t } = useTranslation();
  const { pregnancy } = useBaby();
  return (
    <Section title={t('activities.section')}>
      {/* It would only lead home before the birth. */}
      {!isExpecting(pregnancy) && (
        <NavRow icon="edit" title={t('activities.title')} hint={t('activities.hint')} href="/activities" />
      )}
      <NavRow icon="sparkles" title={t('discover.title')} hint={t('discover.rowHint')} href="/discover" />
    </Section>
  );
}
