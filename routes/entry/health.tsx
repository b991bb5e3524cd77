/*
 * Hands the health form its editor, the baby's health entries and what the route asked for, once
 * both editor and entries are loaded.
 */
import { useLocalSearchParams } from 'expo-router';

import { useLiveQuery } from '@/data/diary/live-query';
import { listEntriesOfKinds } from '@/data/records/entries';
import { useEntryEditor } from '@/editor/use-entry-editor';
import { HealthForm } from '@/tracking/health/health-form';

export default function HealthEntryScreen() {
  const { type, medicine, specialty } = useLocalSearchParams<Record<string, string>>();
  const editor = useEntryEditor('health');
  const babyId = editor?.baby.id;
  // Without a baby the query yields undefined, not an empty list, so the screen keeps waiting
  // below.
  const health = useLiveQuery(
    async (db) => (babyId ? listEntriesOfKinds(db, babyId, ['health']) : undefined),
    [babyId],
  );
  if (!editor || !health) return null;
  const request = { type, medicine, specialty };
  return <HealthForm key={editor.entry?.id ?? 'new'} editor={editor} health={health} request={request} />;
}
