import { useLocalSearchParams } from 'expo-router';

import { useData } from '@/data/diary/data-context';
import { isAtStage } from '@/pregnancy/record/pregnancy-profile';
import { WeekBrowser } from '@/pregnancy/weeks/week-browser';

export default function PregnancyWeekScreen() {
  const { week } = useLocalSearchParams<{ week?: string }>();
  const { activeBaby } = useData();
  return <WeekBrowser baby={isAtStage(activeBaby, 'open') ? activeBaby : null} asked={week} />;
}
