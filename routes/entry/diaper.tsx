import { DiaperForm } from '@/tracking/diaper/diaper-form';
import { useEntryEditor } from '@/tracking/entry/use-entry-editor';

export default function DiaperEntryScreen() {
  const editor = useEntryEditor('diaper');
  return editor && <DiaperForm key={editor.entry?.id ?? 'new'} editor={editor} />;
}
