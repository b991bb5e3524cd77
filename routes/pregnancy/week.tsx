/*
 * Browses the pregnancy week by week from the week asked for. Without an open pregnancy it still
 * works, with null for the baby.
 */
import { useLocalSearchParams } from 'expo-router';

import { useBaby } from '@/data/diary/data-context';
import { isAtStage } from '@/pregnancy/record/pregnancy-profile';
import { WeekBrowser } from '@/pregnancy/weeks/week-browser';

export default function PregnancyWeekScreen() {
  const { week } = useLocalSearchParams<{ week?: string }>();
  const baby = useBaby();
  return <WeekBrowser baby={isAtStage(baby, 'open') ? baby : null} asked={week} />;
}
