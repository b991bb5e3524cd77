import { usePathname, useSegments } from 'expo-router';

import { PressShield } from '@/ui/kit/press-shield';

/** Keeps the second half of a double press from a screen that has just come up. Tabs change without it. */
export function NewScreenShield() {
  const [group] = useSegments();
  const path = usePathname();
  return <PressShield change={group === '(tabs)' ? group : path} />;
}
