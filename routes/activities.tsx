/*
 * Frames the list of activities in a modal screen, which gets the introduction as its help text.
 */
import { useTranslation } from '@/i18n/i18n';
import { ActivityList } from '@/shell/activities-screen/activity-list';
import { ModalScreen } from '@/ui/frame/modal-screen';

export default function ActivitiesScreen() {
  const { t } = useTranslation();
  return (
    <ModalScreen title={t('activities.title')} help={t('activities.intro')}>
      <ActivityList />
    </ModalScreen>
  );
}
