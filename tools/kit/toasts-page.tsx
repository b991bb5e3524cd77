/*
 * Offers a button for each form of toast: a message alone, one with undo, and one with undo and a
 * further action.
 */
import { useTranslation } from '@/i18n/i18n';
import { useToast } from '@/ui/frame/toast-context';
import { ChunkyButton } from '@/ui/kit/chunky-button';

import { Samples } from './samples';

export function ToastsPage() {
  const { t } = useTranslation();
  const { showToast } = useToast();
  const saved = t('quickLog.saved', { activity: t('activity.firsts') });
  const edit = { label: t('common.edit'), onPress: () => undefined };
  const undo = () => undefined;
  // The script that takes the pictures finds these buttons by their labels, so a label changed
  // here must change there too.
  return (
    <Samples>
      <ChunkyButton label="Message" onPress={() => showToast(t('sync.readOnlyBlocked'))} />
      <ChunkyButton label="Undo" onPress={() => showToast(saved, undo)} />
      <ChunkyButton
        label="Edit and Undo"
        onPress={() => showToast(t('sleep.wokeAt', { time: '07:48' }), undo, edit)}
      />
    </Samples>
  );
}
