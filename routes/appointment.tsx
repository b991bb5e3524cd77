/*
 * Turns a pasted or typed message into an appointment in the diary. The message is the one source:
 * each render looks for the appointment in it again, and the card, the baby and the buttons follow
 * from what was found. Saving writes the entry first, then either closes with a toast that offers
 * undo and edit, or goes on to the entry's editor in place of this screen.
 */
import { router, useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useBaby, useData } from '@/data/diary/data-context';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import { createEntry, deleteEntry } from '@/data/records/entries';
import { AppointmentCard, appointmentDate } from '@/health/appointments/appointment-card';
import { appointmentEntry, usualSpecialty } from '@/health/appointments/appointment-entry';
import { detectAppointment } from '@/health/appointments/detect-appointment';
import { englishIsMonthFirst } from '@/health/appointments/month-first';
import { useTranslation } from '@/i18n/i18n';
import { readClipboard } from '@/platform/share/read-clipboard';
import { TextField } from '@/ui/form/text-field';
import { TitledChoice } from '@/ui/form/titled-choice';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { useToast } from '@/ui/frame/toast-context';
import { useNaming } from '@/ui/frame/use-naming';
import { useSaveAndClose } from '@/ui/frame/use-save-and-close';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { openScreen } from '@/ui/kit/open-screen';
import { WrapRow } from '@/ui/kit/wrap-row';
import { useTheme } from '@/ui/theme/theme-context';

export default function AppointmentScreen() {
  const { text } = useLocalSearchParams<{ text?: string }>();
  const { t, language } = useTranslation();
  const { space } = useTheme();
  const opened = useBaby();
  const { babies, write } = useData();
  const { showToast } = useToast();
  const naming = useNaming();
  const { press, close } = useSaveAndClose();
  // The text from the address only fills the field at first. After that the state holds the
  // message.
  const [message, setMessage] = useState(text ?? '');
  // "Tomorrow" stays the same day when midnight passes.
  const [now] = useState(Date.now);
  // Null until somebody picks a baby by hand. Until then the baby follows the names in the
  // message.
  const [chosenId, setChosenId] = useState<string | null>(null);

  const babyNames = babies.map(({ name }) => name);
  const found = detectAppointment(message, { now, babyNames, monthFirst: englishIsMonthFirst() });
  // One name in the message decides for that baby. With two or more, `another` is set and the
  // opened profile stays, and with none the default gives the opened one as well. If A is open and
  // the message names only B, the entry goes to B; if it names both, to A. A choice by hand beats
  // all of this.
  const [named = opened, another] = babies.filter(({ name }) => found?.babyNames.includes(name));
  const baby = babies.find(({ id }) => id === chosenId) ?? (another ? opened : named);
  const blank = message.trim() === '';

  async function save(then: 'close' | 'edit') {
    if (!found) return;
    const entry = appointmentEntry(baby.id, found, message, new Date(), usualSpecialty(baby, t));
    // The editor and the undo both need the new id, so the write has to finish before the screen
    // closes.
    const id = await write((db) => createEntry(db, entry));
    const editor = { pathname: '/entry/health', params: { id } } as const;
    // The editor opens from the callback of `close`, and there is no toast, because the entry
    // itself comes up next.
    if (then === 'edit') return close(() => router.replace(editor));
    close();
    // The toast provider sits above the stack of screens, so the toast and its undo outlast this
    // screen.
    showToast(
      naming(baby.id, t('appointment.saved', { date: appointmentDate(found, language, now) })),
      () => write((db) => deleteEntry(db, id)),
      { label: t('common.edit'), onPress: () => openScreen(editor) },
    );
  }

  async function paste() {
    const copied = await readClipboard();
    // An empty clipboard leaves the message as it was.
    if (copied) setMessage(copied);
  }

  const footer = (
    <View style={{ gap: space.sm }}>
      <ChunkyButton
        label={t('appointment.save')}
        disabled={!found}
        onPress={() => press(() => save('close'))}
      />
      {found && (
        <WrapRow>
          <ChunkyButton
            variant="secondary"
            label={t('appointment.edit')}
            onPress={() => press(() => save('edit'))}
            style={styles.grow}
          />
          <ChunkyButton
            variant="secondary"
            label={t('appointment.notOne')}
            onPress={() => press(() => close())}
            style={styles.grow}
          />
        </WrapRow>
      )}
    </View>
  );

  // The content follows the message: a blank one offers to paste, one without an appointment says
  // so and offers the form instead, and a found one shows its card, with the choice of a baby if
  // there are several. The field takes the focus only if no text came with the address.
  return (
    <ModalScreen title={t('appointment.title')} help={t('appointment.help')} writes="form" footer={footer}>
      {found && <AppointmentCard appointment={found} expecting={isExpecting(baby.pregnancy)} now={now} />}
      {!found && !blank && (
        <View style={{ gap: space.sm }}>
          <AppText muted>{t('appointment.notFound')}</AppText>
          <ChunkyButton
            variant="secondary"
            label={t('appointment.manual')}
            onPress={() => router.replace({ pathname: '/entry/health', params: { type: 'appointment' } })}
          />
        </View>
      )}
      {found && babies.length > 1 && (
        <TitledChoice
          title={t('appointment.forWho')}
          options={babies.map(({ id, name }) => ({ value: id, label: name }))}
          value={baby.id}
          onChange={setChosenId}
        />
      )}
      {blank && <ChunkyButton variant="secondary" label={t('appointment.paste')} onPress={paste} />}
      <TextField
        label={t('appointment.message')}
        placeholder={t('appointment.placeholder')}
        value={message}
        onChangeText={setMessage}
        multiline
        lines={5}
        autoFocus={!text}
      />
    </ModalScreen>
  );
}

const styles = StyleSheet.create({
  grow: { flexGrow: 1 },
});
