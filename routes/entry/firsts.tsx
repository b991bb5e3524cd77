/*
 * Renders nothing until the editor exists; the key then remounts the form per entry.
 */
import { useEntryEditor } from '@/editor/use-entry-editor';
import { FirstsForm } from '@/health/firsts/firsts-form';

export default function FirstsEntryScreen() {
  const editor = useEntryEditor('firsts');
  return editor && <FirstsForm key={editor.entry?.id ?? 'new'} editor={editor} />;
}
