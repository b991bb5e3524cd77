/*
 * Edits the photos of an existing belly entry in a sheet titled with its week, and can save or
 * delete that entry.
 */
import { PhotosField } from '@/editor/photos-field';
import { useEntryEditor } from '@/editor/use-entry-editor';
import { useTranslation } from '@/i18n/i18n';
import { FieldGroup } from '@/ui/form/field-group';
import { CloseMissing } from '@/ui/frame/close-missing';
import { SheetScreen } from '@/ui/frame/sheet-screen';

/** Of a pregnancy's entries only a week's photos are edited here. The others have their tools. */
export default function BellyEntryScreen() {
  const { t } = useTranslation();
  const editor = useEntryEditor('pregnancy');
  if (!editor) return null;
  const { entry } = editor;
  // Covers a missing entry as well as one of another type, and narrows `entry` for the week below.
  if (entry?.data.type !== 'belly') return <CloseMissing />;

  // Both arguments of `save` are the same entry, since no field of it changes here.
  return (
    <SheetScreen
      kind="pregnancy"
      title={t('pregnancy.belly.week', { week: entry.data.week })}
      onSave={() => editor.save(entry, entry)}
      onDelete={editor.remove}
    >
      <FieldGroup>
        <PhotosField editor={editor.photos} />
      </FieldGroup>
    </SheetScreen>
  );
}
