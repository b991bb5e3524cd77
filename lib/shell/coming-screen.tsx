import { useTranslation } from '@/i18n/i18n';
import type { TextKey } from '@/i18n/keys';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { EmptyBlock } from '@/ui/kit/empty-block';

/** In place of a screen that is still to be built. */
export function ComingScreen({ title }: { title: TextKey }) {
  const { t } = useTranslation();
  return (
    <ModalScreen title={t(title)}>
      <EmptyBlock fill title={t('app.notYet')} />
    </ModalScreen>
  );
}
