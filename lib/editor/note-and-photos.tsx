/*
 * Groups the note and the photos of an entry. The note is a value with its setter, while the
 * photos come with an editor of their own that is passed on whole.
 */
import type { ActivityKind } from '@/data/entry/entry';
import { FieldGroup } from '@/ui/form/field-group';
import { NoteField } from '@/ui/form/note-field';

import { PhotosField } from './photos-field';
import type { EntryEditor } from './use-entry-editor';

interface NoteAndPhotosProps {
  editor: Pick<EntryEditor<ActivityKind>, 'note' | 'setNote' | 'photos'>;
}

/** What every form ends with. */
export function NoteAndPhotos({ editor }: NoteAndPhotosProps) {
  return (
    <FieldGroup>
      <NoteField value={editor.note} onChange={editor.setNote} />
      <PhotosField editor={editor.photos} />
    </FieldGroup>
  );
}
