/*
 * Shows the mood page, which is given no baby here.
 */
import { MoodPage } from '@/pregnancy/mood/mood-page';

export default function PregnancyMoodScreen() {
  return <MoodPage />;
}
