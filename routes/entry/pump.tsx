import { PumpForm } from '@/tracking/pump-form';
import { useEntryEditor } from '@/tracking/use-entry-editor';

export default function PumpEntryScreen() {
  const editor = useEntryEditor('pump');
  return editor && <PumpForm key={editor.entry?.id ?? 'new'} editor={editor} />;
}
