import { useTranslation } from '@/i18n/i18n';
import { useSync } from '@/sync/sync-context';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { openScreen } from '@/ui/kit/open-screen';

/** Who is signed in may still have no family, and finds or founds one there. */
export function AccountButton() {
  const { t } = useTranslation();
  const { session } = useSync();
  return (
    <ChunkyButton
      variant="secondary"
      label={t(session ? 'sync.sectionTitle' : 'welcome.haveAccount')}
      onPress={() => openScreen(session ? '/family' : { pathname: '/auth', params: { mode: 'signIn' } })}
    />
  );
}
