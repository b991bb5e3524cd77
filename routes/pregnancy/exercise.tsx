/*
 * Shows the exercise page, which takes its baby from WithPregnancy's callback.
 */
import { ExercisePage } from '@/pregnancy/exercise/exercise-page';
import { WithPregnancy } from '@/pregnancy/record/with-pregnancy';

export default function PregnancyExerciseScreen() {
  return <WithPregnancy>{(baby) => <ExercisePage baby={baby} />}</WithPregnancy>;
}
