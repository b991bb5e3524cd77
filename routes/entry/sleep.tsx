/*
 * Renders nothing until the editor exists; the key then remounts the form per entry.
 */
import { useEntryEditor } from '@/editor/use-entry-editor';
import { SleepForm } from '@/tracking/sleep/sleep-form';

export default function SleepEntryScreen() {
  const editor = useEntryEditor('sleep');
  return editor && <SleepForm key={editor.entry?.id ?? 'new'} editor={editor} />;
}
