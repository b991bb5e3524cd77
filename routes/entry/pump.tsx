/*
 * Passes `findRunningPump` to the editor hook, and shows the form once there is an editor.
 */
import { findRunningPump } from '@/editor/timers';
import { useEntryEditor } from '@/editor/use-entry-editor';
import { PumpForm } from '@/tracking/pump/pump-form';

export default function PumpEntryScreen() {
  const editor = useEntryEditor('pump', findRunningPump);
  return editor && <PumpForm key={editor.entry?.id ?? 'new'} editor={editor} />;
}
