import { View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { createBaby, deleteBaby, restoreBaby, updateBaby } from '@/data/records/babies';
import type { Baby } from '@/data/records/baby';
import { useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { useToast } from '@/ui/frame/toast-context';
import { useSaveAndClose } from '@/ui/frame/use-save-and-close';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { ConfirmButton } from '@/ui/kit/confirm-button';
import { useTheme } from '@/ui/theme/theme-context';

import { BabyFormFields } from './baby-form-fields';
import { type BabyFormValues, useBabyForm } from './use-baby-form';

/** Adds a baby when it is given none. */
export function EditBabyForm({ baby }: { baby: Baby | null }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const { activeBaby, setActiveBabyId, write } = useData();
  const { showToast } = useToast();
  const form = useBabyForm(baby);
  const { press, close } = useSaveAndClose();

  function closeWith(message: string, undo: () => Promise<void>) {
    close();
    showToast(message, undo);
  }

  async function add(values: BabyFormValues) {
    const added = await write((db) => createBaby(db, values));
    setActiveBabyId(added.id);
    closeWith(t('babies.added', { name: added.name }), async () => {
      await write((db) => deleteBaby(db, added.id));
      if (activeBaby) setActiveBabyId(activeBaby.id);
    });
  }

  async function change(before: Baby, values: BabyFormValues) {
    await write((db) => updateBaby(db, { id: before.id, ...values }));
    closeWith(t('baby.saved'), () => write((db) => updateBaby(db, before)));
  }

  async function save() {
    const values = form.submit();
    if (values) await (baby ? change(baby, values) : add(values));
  }

  async function remove({ id, name }: Baby) {
    const deletedAt = await write((db) => deleteBaby(db, id));
    closeWith(t('baby.deleted', { name }), async () => {
      await write((db) => restoreBaby(db, id, deletedAt));
      setActiveBabyId(id);
    });
  }

  return (
    <ModalScreen
      title={t(baby ? 'baby.edit' : 'babies.add')}
      writes="form"
      footer={
        <View style={{ gap: space.sm }}>
          <ChunkyButton label={t('common.save')} onPress={() => press(save)} />
          {baby && (
            <ConfirmButton
              variant="destructive"
              label={t('baby.delete')}
              confirmLabel={t('baby.deleteConfirm')}
              onConfirm={() => press(() => remove(baby))}
            />
          )}
        </View>
      }
    >
      <BabyFormFields form={form} />
    </ModalScreen>
  );
}
