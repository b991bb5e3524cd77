/*
 * Opens the routine form with the routine that was chosen, that runs or that the route suggests.
 */
import { useLocalSearchParams } from 'expo-router';

import { useKeptState } from '@/editor/camera-trip';
import { useEntryEditor } from '@/editor/use-entry-editor';
import type { RoutineKey } from '@/tracking/routine/routine-data';
import { RoutineForm } from '@/tracking/routine/routine-form';
import { useRunningRoutine } from '@/tracking/routine/routine-timer';

export default function RoutineEntryScreen() {
  const { routine } = useLocalSearchParams<{ routine?: string }>();
  // Held here and not in the form, because the editor below needs to know whether it is `vitamin`.
  const [chosen, setChosen] = useKeptState<RoutineKey | null>('routine', () => null);
  const editor = useEntryEditor('routine', undefined, chosen === 'vitamin');
  const running = useRunningRoutine(editor?.baby.id);
  // What runs decides on the routine, so there is no form before that is known.
  if (!editor || running === undefined) return null;

  // A running routine wins over the route's. From the route only `tummyTime` is taken; another
  // value suggests nothing.
  return (
    <RoutineForm
      key={editor.entry?.id ?? 'new'}
      editor={editor}
      suggested={running?.routine ?? (routine === 'tummyTime' ? routine : null)}
      chosen={chosen}
      onChoose={setChosen}
      running={running}
    />
  );
}
