import { GrowthForm } from '@/tracking/growth/growth-form';
import { useEntryEditor } from '@/tracking/entry/use-entry-editor';

export default function GrowthEntryScreen() {
  const editor = useEntryEditor('growth');
  return editor && <GrowthForm key={editor.entry?.id ?? 'new'} editor={editor} />;
}
