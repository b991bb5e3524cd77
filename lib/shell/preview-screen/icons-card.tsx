/*
 * Offers a button for each app icon, which stores that icon as the override and confirms it with a
 * toast.
 */
import { useTranslation } from '@/i18n/i18n';
import { APP_ICONS } from '@/platform/app/app-icons';
import { useToast } from '@/ui/frame/toast-context';

import { setIconOverride } from '../icon-override';
import { PreviewCard } from './preview-card';

export function IconsCard() {
  const { t } = useTranslation();
  const { showToast } = useToast();
  return (
    <PreviewCard
      title={t('preview.icons')}
      buttons={APP_ICONS.map((icon) => ({
        label: t(`preview.icon.${icon}`),
        onPress: () => {
          // Nothing changes on the launcher yet: AppIconSwitcher reads the override when the app
          // is left.
          setIconOverride(icon);
          showToast(t('preview.iconSet'));
        },
      }))}
      hint={t('preview.iconHint')}
    />
  );
}
