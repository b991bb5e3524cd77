import { ComingScreen } from '@/shell/coming-screen';

export default function PregnancyExerciseScreen() {
  return <ComingScreen title="pregnancy.exercise.title" />;
}
