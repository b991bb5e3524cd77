import { GrowthForm } from '@/tracking/growth-form';
import { useEntryEditor } from '@/tracking/use-entry-editor';

export default function GrowthEntryScreen() {
  const editor = useEntryEditor('growth');
  return editor && <GrowthForm key={editor.entry?.id ?? 'new'} editor={editor} />;
}
