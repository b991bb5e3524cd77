/*
 * Shows the note of one day, or a button to add one, and edits it in a bottom sheet. A live query
 * gives the stored note. Opening the sheet copies its text twice: into `draft`, which changes with
 * the typing, and into `openedWith`, which stays and goes along with the save as the text the edit
 * began from. Saves and their undos run through the same `oneAtATime`.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { useLiveQuery } from '@/data/diary/live-query';
import { type DayNote, listDayNotes, noteAfter, saveDayNote } from '@/data/records/day-notes';
import { toDay } from '@/data/time/calendar-day';
import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { BottomSheet } from '@/ui/form/bottom-sheet';
import { NoteField } from '@/ui/form/note-field';
import { useToast } from '@/ui/frame/toast-context';
import { useOneAtATime } from '@/ui/frame/use-one-at-a-time';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

import { AuthorChip } from '../timeline/author-chip';

/** The note of a day, which belongs to no entry. A draft never passes to another baby or day. */
export function DayNoteCard({ babyId, day }: { babyId: string; day: Date }) {
  // The key is what ties a draft to its day: another baby or day gives another key, so React
  // mounts a new `NoteOfDay` with empty state and a closed sheet. `toDay` turns the date into a
  // string, so that two `Date` objects of one day don't count as two.
  return <NoteOfDay key={`${babyId} ${toDay(day)}`} babyId={babyId} day={toDay(day)} />;
}

function NoteOfDay({ babyId, day }: { babyId: string; day: string }) {
  const { t } = useTranslation();
  const { minTouch, space } = useTheme();
  const { readOnly, write } = useData();
  const { showToast } = useToast();
  const oneAtATime = useOneAtATime();
  const notes = useLiveQuery((db) => listDayNotes(db, babyId, day, day), [`${babyId} ${day}`]);
  // Undefined both while the notes are read and when the day has none; `notes` itself tells the
  // two apart below.
  const note = notes?.[0];
  const [editing, setEditing] = useState(false);
  // The text at the moment of opening. It doesn't follow `note`, which may change under the open
  // sheet when the query runs again.
  const [openedWith, setOpenedWith] = useState('');
  const [draft, setDraft] = useState('');

  function open() {
    setOpenedWith(note?.text ?? '');
    setDraft(note?.text ?? '');
    setEditing(true);
  }

  // Deleting is a save as well: the delete button passes an empty text, and a blank one is told as
  // a deletion too.
  function save(text: string) {
    const store = (value: string, opened: string) =>
      write((db) => saveDayNote(db, babyId, day, value, opened));
    void oneAtATime(async () => {
      // Gives back the text that undo has to restore. The sheet closes only after the write: if
      // that rejects, the next line isn't reached and the draft stays open.
      const before = await store(text, openedWith);
      setEditing(false);
      // Undo is a save the other way round. It writes `before` and names, as the text it began
      // from, the one that `noteAfter` works out for this save.
      const undo = () => void oneAtATime(() => store(before, noteAfter(text, openedWith, before)));
      showToast(t(text.trim() ? 'sync.dayNoteSaved' : 'sync.dayNoteDeleted'), undo);
    });
  }

  /** What was typed is never lost, and what was only looked at doesn't replace somebody's newer note. */
  function dismiss() {
    // An emptied draft counts as unchanged too: opened with "Slept well", cleared and dismissed,
    // the sheet closes and the note stays, since deleting takes a button. Without a note the last
    // value is undefined, which matches no draft.
    const unchanged = ['', openedWith.trim(), note?.text.trim()].includes(draft.trim());
    if (unchanged) setEditing(false);
    else save(draft);
  }

  // Until the notes are read, a blank as high as the add button's least height holds the place, so
  // that the button doesn't flash up before a note. When read only, a note is shown but can't be
  // pressed, and a day without one shows nothing.
  return (
    <>
      {note && <NoteButton note={note} disabled={readOnly} onPress={open} />}
      {!note && !readOnly && (notes ? <AddButton onPress={open} /> : <View style={{ height: minTouch }} />)}
      <BottomSheet visible={editing} onClose={dismiss} label={t('sync.dayNote')}>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={{ gap: space.sm }}>
          <NoteField
            label={t('sync.dayNote')}
            placeholder={t('sync.dayNotePlaceholder')}
            autoFocus={!openedWith}
            value={draft}
            onChange={setDraft}
          />
          <AppText variant="caption" muted>
            {t('sync.dayNoteHint')}
          </AppText>
        </ScrollView>
        <ChunkyButton label={t('common.save')} onPress={() => save(draft)} />
        {openedWith !== '' && (
          <ChunkyButton variant="destructive" label={t('common.delete')} onPress={() => save('')} />
        )}
      </BottomSheet>
    </>
  );
}

function NoteButton({ note, disabled, onPress }: { note: DayNote; disabled: boolean; onPress: () => void }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  return (
    <Pressable
      role="button"
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <Card style={{ gap: space.xs }}>
        <View style={[styles.row, { gap: space.sm }]}>
          <Icon name="edit" size="sm" color={colors.textMuted} />
          <AppText variant="caption" muted style={styles.fill}>
            {t('sync.dayNote')}
          </AppText>
          <AuthorChip entry={note} outlined />
        </View>
        <AppText variant="bodyBold">{note.text}</AppText>
      </Card>
    </Pressable>
  );
}

function AddButton({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation();
  const { colors, minTouch, space } = useTheme();
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.row, { minHeight: minTouch, gap: space.sm }, pressed && styles.pressed]}
    >
      <Icon name="plus" color={colors.primary} />
      <AppText variant="bodyBold" color={colors.primary} style={styles.fill}>
        {t('sync.dayNoteAdd')}
      </AppText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1 },
  pressed: { opacity: 0.7 },
});
