import { useEntryEditor } from '@/editor/use-entry-editor';
import { PumpForm } from '@/tracking/pump/pump-form';

export default function PumpEntryScreen() {
  const editor = useEntryEditor('pump');
  return editor && <PumpForm key={editor.entry?.id ?? 'new'} editor={editor} />;
}
