import { useLocalSearchParams } from 'expo-router';

import { useOpenedPregnancy } from '@/pregnancy/record/with-pregnancy';
import { WeekBrowser } from '@/pregnancy/weeks/week-browser';
import { CloseMissing } from '@/ui/frame/close-missing';
import { useMissingAtOpen } from '@/ui/frame/use-missing-at-open';

/** Anybody may page through the weeks; but when the pregnancy they were opened for is lost, they go with it. */
export default function PregnancyWeekScreen() {
  const { week } = useLocalSearchParams<{ week?: string }>();
  const baby = useOpenedPregnancy();
  const neverHadOne = useMissingAtOpen(baby !== undefined, baby === null);
  if (baby === undefined) return null;
  return baby || neverHadOne ? <WeekBrowser baby={baby} asked={week} /> : <CloseMissing />;
}
