/*
 * Fills the title icon, help, footer and body of a `ModalScreen` with sample content to show the
 * frame as a whole.
 */
import { useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { useTheme } from '@/ui/theme/theme-context';

export function ModalPage() {
  const { t } = useTranslation();
  const { pregnancy } = useTheme().colors.activity;
  // `ModalScreen` is the root, without the `Samples` wrapper of the other component pages here,
  // because it is itself the frame on show.
  return (
    <ModalScreen
      title={t('pregnancy.report.title')}
      titleIcon={<IconBubble name="report" palette={pregnancy} />}
      help={t('pregnancy.birthPlan.help')}
      footer={<ChunkyButton label={t('common.save')} />}
    >
      <Card>
        <AppText>{t('pregnancy.birthPlan.disclaimer')}</AppText>
      </Card>
    </ModalScreen>
  );
}
