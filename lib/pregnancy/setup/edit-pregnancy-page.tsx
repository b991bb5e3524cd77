/*
 * Edits a pregnancy: its dating, its babies and the user's role. The page first reads the stored
 * role, then mounts a form whose three groups share the one object from usePregnancyForm. Saving
 * has a fixed order: check the form, write the record, store the role, close the screen, offer the
 * undo. Closing or deleting the pregnancy is left to screens of their own, which the two text
 * buttons open.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { ReadOnlyLock } from '@/ui/frame/read-only-lock';
import { useErrorGuide } from '@/ui/frame/use-error-guide';
import { useSaveAndClose } from '@/ui/frame/use-save-and-close';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { IconBubble } from '@/ui/kit/icon-bubble';
import type { IconName } from '@/ui/kit/icons';
import { openScreen } from '@/ui/kit/open-screen';
import { TextButton } from '@/ui/kit/text-button';
import { useTheme } from '@/ui/theme/theme-context';

import type { PregnancyProfile } from '../record/pregnancy-profile';
import { type PregnancyRole, savePregnancyRole, useStoredRole } from '../record/pregnancy-role';
import { useUndoToast } from '../record/use-undo-toast';
import { PregnancyBabyFields } from './pregnancy-baby-fields';
import { PregnancyDateFields } from './pregnancy-date-fields';
import { PregnancyRoleFields } from './pregnancy-role-fields';
import { editPregnancy } from './save-pregnancy';
import { usePregnancyForm } from './use-pregnancy-form';

/** Waits for the stored role, which the form opens with. */
export function EditPregnancyPage({ baby }: { baby: PregnancyProfile }) {
  const role = useStoredRole(baby.id);
  return role ? <EditForm baby={baby} role={role} /> : null;
}

function EditForm({ baby, role }: { baby: PregnancyProfile; role: PregnancyRole }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { write } = useData();
  const guide = useErrorGuide();
  const offerUndo = useUndoToast();
  const { press, close } = useSaveAndClose();
  const form = usePregnancyForm(baby, role);

  // Ends early, with the screen still open, when a step yields nothing: a form with errors leads
  // to its error before anything is written, and a write that gives no undo skips the role, the
  // closing and the toast.
  async function save() {
    const values = form.submit();
    if (!values) return void guide.leadToError();
    const undo = await write((db) => editPregnancy(db, baby.id, values, form.untouched));
    if (!undo) return;
    // The role is stored apart from the record, so it needs a call of its own. It isn't awaited:
    // the screen closes without waiting for it.
    void savePregnancyRole(baby.id, values.role);
    close();
    offerUndo(t('pregnancy.saved'), undo);
  }

  return (
    <ModalScreen
      title={t('pregnancy.editTitle')}
      help={t('pregnancy.form.help')}
      writes="footer"
      guide={guide}
      footer={<ChunkyButton label={t('common.save')} onPress={() => press(save)} />}
    >
      <Group icon="dueDate" title={t('pregnancy.form.method')}>
        <PregnancyDateFields form={form} />
      </Group>
      <Group icon="baby" title={t('pregnancy.form.babyTitle')}>
        <PregnancyBabyFields form={form} />
      </Group>
      <Group icon="partner" title={t('pregnancy.form.roleTitle')}>
        <PregnancyRoleFields form={form} />
      </Group>
      <View>
        <TextButton
          label={t('pregnancy.close.title')}
          color={colors.textMuted}
          onPress={() => openScreen('/pregnancy/close')}
        />
        <TextButton
          label={t('pregnancy.delete.title')}
          color={colors.textMuted}
          onPress={() => openScreen('/pregnancy/delete')}
        />
      </View>
    </ModalScreen>
  );
}

/**
 * The lock goes around the fields alone; the heading stays outside it.
 */
function Group({ icon, title, children }: { icon: IconName; title: string; children: ReactNode }) {
  const { colors, space } = useTheme();
  return (
    <Card style={{ gap: space.md, padding: space.md }}>
      <View style={[styles.head, { gap: space.md }]}>
        <IconBubble name={icon} palette={colors.activity.pregnancy} />
        <AppText role="heading" variant="title" style={styles.title}>
          {title}
        </AppText>
      </View>
      <ReadOnlyLock>{children}</ReadOnlyLock>
    </Card>
  );
}

/**
 * The title takes the width that the bubble leaves, so a long one wraps instead of running out of
 * the card.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
});
