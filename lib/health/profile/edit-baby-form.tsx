/*
 * Shows the form for a baby and carries out its three outcomes: add, change and delete.
 * `useBabyForm` holds what is entered, and Save takes it from there only if it is valid. Each
 * outcome first waits for its write, then closes the screen and shows a toast whose Undo reverses
 * that write. A write that fails thus leaves the form open, with no toast.
 */
import { View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { deleteChild } from '@/data/pregnancy/delete-child';
import { dueDateOf } from '@/data/pregnancy/pregnancy-calendar';
import { pregnancyOf } from '@/data/pregnancy/siblings';
import { createBaby, deleteBaby, getBaby } from '@/data/records/babies';
import type { Baby } from '@/data/records/baby';
import { saveBabyDetails } from '@/data/records/save-baby-details';
import { withChanges } from '@/data/values/with-changes';
import { useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { useLeave } from '@/ui/frame/screen-profile';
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
  const { chosenBaby, babies, chooseBaby, write } = useData();
  const { showToast } = useToast();
  const pregnancy = baby && pregnancyOf(baby.id, babies);
  // A new baby has no pregnancy to look up, so `due` is null and the weeks stay as entered by
  // hand.
  const form = useBabyForm(baby, pregnancy && dueDateOf(pregnancy));
  const { press, close } = useSaveAndClose();
  const leave = useLeave();

  // Call it only after the write has succeeded, for it closes the form.
  function closeWith(message: string, undo: () => Promise<void>) {
    close();
    showToast(message, undo);
  }

  async function add(values: BabyFormValues) {
    const added = await write((db) => createBaby(db, values));
    // The new baby becomes the chosen one. `chosenBaby` in this closure is still the one from
    // before, which is how Undo can go back to it.
    chooseBaby(added.id);
    closeWith(t('babies.added', { name: added.name }), async () => {
      await write((db) => deleteBaby(db, added.id));
      if (chosenBaby) chooseBaby(chosenBaby.id);
    });
  }

  async function change(opened: Baby, values: BabyFormValues) {
    // The row is read again inside the write, because it may have changed since the form opened.
    // Only fields that differ from `form.untouched` are laid over it: if the weeks were corrected
    // to 35 elsewhere and only the name was edited here, both changes are kept. If the row is
    // gone, the baby as opened is used.
    const undo = await write(async (db) => {
      const stored = (await getBaby(db, opened.id)) ?? opened;
      return saveBabyDetails(db, withChanges(stored, form.untouched, values));
    });
    closeWith(t('baby.saved'), () => write(undo));
  }

  async function save() {
    // Null means something is wrong: nothing is written and the form stays open to show its
    // errors.
    const values = form.submit();
    if (values) await (baby ? change(baby, values) : add(values));
  }

  async function remove({ id, name }: Baby) {
    const undo = await write((db) => deleteChild(db, id));
    closeWith(t('baby.deleted', { name }), () => write(undo));
    return true;
  }

  // Delete is offered only for a baby that exists, and asks for confirmation in other words when
  // the baby belongs to a family.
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
              confirmLabel={t(baby.familyId ? 'baby.deleteForAll' : 'baby.deleteConfirm')}
              onConfirm={() => press(() => leave(() => remove(baby)))}
            />
          )}
        </View>
      }
    >
      <BabyFormFields form={form} />
    </ModalScreen>
  );
}
