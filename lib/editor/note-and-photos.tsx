import { FieldGroup } from '@/ui/form/field-group';
import { NoteField } from '@/ui/form/note-field';

import { PhotosField } from './photos-field';
import type { PhotoEditor } from './use-photo-editor';

interface NoteAndPhotosProps {
  note: string;
  onNote: (note: string) => void;
  photos: PhotoEditor;
}

/** What every form ends with. */
export function NoteAndPhotos({ note, onNote, photos }: NoteAndPhotosProps) {
  return (
    <FieldGroup>
      <NoteField value={note} onChange={onNote} />
      <PhotosField editor={photos} />
    </FieldGroup>
  );
}
