/*
 * Shows a bottom sheet with a title, a text, a danger button and a way to cancel. The caller
 * decides when it is visible and does the actual work in `onConfirm`.
 */
import { useTranslation } from '@/i18n/i18n';
import { BottomSheet } from '@/ui/form/bottom-sheet';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';

interface LastQuestionProps {
  visible: boolean;
  onClose: () => void;
  title: string;
  text: string;
  action: string;
  onConfirm: () => void;
}

/** Asked before what no Undo can bring back. */
export function LastQuestion({ visible, onClose, title, text, action, onConfirm }: LastQuestionProps) {
  const { t } = useTranslation();

  function confirm() {
    // Closes before acting and waits for nothing, so progress and errors of the action have to be
    // shown by the caller, outside this sheet.
    onClose();
    onConfirm();
  }

  return (
    <BottomSheet visible={visible} onClose={onClose} label={title}>
      <AppText variant="title">{title}</AppText>
      <AppText>{text}</AppText>
      <ChunkyButton variant="danger" label={action} onPress={confirm} />
      <ChunkyButton variant="secondary" label={t('common.cancel')} onPress={onClose} />
    </BottomSheet>
  );
}
