/*
 * Shows a single row that leads to '/family' with a session and to '/auth' without one. Where sync
 * is disabled there is no section at all.
 */
import { useTranslation } from '@/i18n/i18n';
import { useSync } from '@/sync/sync-context';
import { NavRow } from '@/ui/kit/nav-row';

import { Section } from './section';

export function FamilySection() {
  const { t } = useTranslation();
  const { status, session, activeFamily } = useSync();
  if (status === 'disabled') return null;

  // Only a fallback: the name of the active family takes its place as the title.
  const invitation = session ? t('sync.noFamilyYet') : t('sync.shareWithFamily');
  return (
    <Section title={t('sync.sectionTitle')}>
      <NavRow
        icon="account"
        title={activeFamily?.name ?? invitation}
        hint={session?.user.email ?? t('sync.shareWithFamilyHint')}
        href={session ? '/family' : '/auth'}
      />
    </Section>
  );
}
