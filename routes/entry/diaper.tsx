/*
 * Renders nothing until the editor exists; the key then remounts the form per entry.
 */
import { useEntryEditor } from '@/editor/use-entry-editor';
import { DiaperForm } from '@/tracking/diaper/diaper-form';

export default function DiaperEntryScreen() {
  const editor = useEntryEditor('diaper');
  return editor && <DiaperForm key={editor.entry?.id ?? 'new'} editor={editor} />;
}
