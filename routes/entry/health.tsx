import { useLocalSearchParams } from 'expo-router';

import { useEntryEditor } from '@/editor/use-entry-editor';
import { HealthForm } from '@/tracking/health/health-form';

export default function HealthEntryScreen() {
  const { type, medicine, specialty } = useLocalSearchParams<Record<string, string>>();
  const editor = useEntryEditor('health');
  return (
    editor && (
      <HealthForm key={editor.entry?.id ?? 'new'} editor={editor} request={{ type, medicine, specialty }} />
    )
  );
}
