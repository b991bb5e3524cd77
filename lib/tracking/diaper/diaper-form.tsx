/*
 * Edits one diaper, new or stored. The groups below show parts of a single draft and send back the
 * fields they change, and the draft is merged here. What is shown depends on the draft and the
 * chosen time; what is stored is decided on saving by `diaperRecord`.
 */
import type { DiaperData } from '@/data/entry/entry';
import { useKeptState } from '@/editor/camera-trip';
import { EntryTimeField } from '@/editor/entry-time-field';
import { NoteAndPhotos } from '@/editor/note-and-photos';
import { recordAt } from '@/editor/record-at';
import type { EntryEditor } from '@/editor/use-entry-editor';
import { useMoment } from '@/editor/use-moment';
import { useTranslation } from '@/i18n/i18n';
import { FieldGroup } from '@/ui/form/field-group';
import { SheetScreen } from '@/ui/frame/sheet-screen';

import { DiaperAmounts } from './diaper-amounts';
import { DiaperContents } from './diaper-contents';
import { DiaperIrritation } from './diaper-irritation';
import { DiaperPotty } from './diaper-potty';
import { diaperRecord, isPottyAge, openedDiaper } from './diaper-record';
import { DiaperStool } from './diaper-stool';

export function DiaperForm({ editor }: { editor: EntryEditor<'diaper'> }) {
  const { t } = useTranslation();
  const { entry, baby } = editor;
  const [diaper, setDiaper] = useKeptState('diaper', () => openedDiaper(entry?.data));
  const { time, setTime, error, check } = useMoment(editor);

  // Fields that change together must come in one call, since each call starts from the diaper of
  // this render. Unticking dirty hides the stool group but keeps its values in the draft, so
  // ticking it again brings them back.
  const change = (fields: Partial<DiaperData>) => setDiaper({ ...diaper, ...fields });
  const { wet, dirty, potty, accident } = diaper;

  async function save() {
    if (!check()) return;
    // The stored entry takes the same path as the draft, so an untouched one gives equal data on
    // both sides, even where opening turned an old `rash` into redness.
    const record = (form: DiaperData, at: Date) => recordAt(at, { kind: 'diaper', data: diaperRecord(form) });
    await editor.save(record(diaper, time), entry && record(openedDiaper(entry.data), entry.startedAt));
  }

  // A potty or accident already marked keeps its group on screen at an earlier age too, so that it
  // can be switched off. The age is taken at the chosen time, not now.
  return (
    <SheetScreen kind="diaper" title={t('diaper.title')} onSave={save} onDelete={editor.remove}>
      <DiaperContents wet={wet} dirty={dirty} onChange={change} />
      {(wet || dirty) && <DiaperAmounts diaper={diaper} onChange={change} />}
      {dirty && <DiaperStool diaper={diaper} onChange={change} />}
      <FieldGroup>
        <EntryTimeField label={t('common.time')} baby={baby} value={time} onChange={setTime} error={error} />
      </FieldGroup>
      <DiaperIrritation diaper={diaper} onChange={change} />
      {(potty || accident || isPottyAge(baby.birthDate, time)) && (
        <DiaperPotty diaper={diaper} onChange={change} />
      )}
      <NoteAndPhotos editor={editor} />
    </SheetScreen>
  );
}
