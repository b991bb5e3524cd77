/*
 * Renders nothing until the editor exists; the key then remounts the form per entry.
 */
import { useEntryEditor } from '@/editor/use-entry-editor';
import { GrowthForm } from '@/tracking/growth/growth-form';

export default function GrowthEntryScreen() {
  const editor = useEntryEditor('growth');
  return editor && <GrowthForm key={editor.entry?.id ?? 'new'} editor={editor} />;
}
