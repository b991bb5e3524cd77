import { useLocalSearchParams } from 'expo-router';

import { ForAnybody } from '@/pregnancy/record/with-pregnancy';
import { WeekBrowser } from '@/pregnancy/weeks/week-browser';

export default function PregnancyWeekScreen() {
  const { week } = useLocalSearchParams<{ week?: string }>();
  return <ForAnybody>{(baby) => <WeekBrowser baby={baby} asked={week} />}</ForAnybody>;
}
