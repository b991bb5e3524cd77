/*
 * Greets the newborn, in the light theme whatever theme surrounds it. While the pregnancy still
 * runs, the greeting shows only if the screen was first opened in that state.
 */
import { useState } from 'react';

import { useBaby } from '@/data/diary/data-context';
import { isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import { SystemBars } from '@/platform/screen/system-bars';
import { HelloBabyContent } from '@/pregnancy/birth/hello-baby-content';
import { CloseMissing } from '@/ui/frame/close-missing';
import { LightTheme } from '@/ui/theme/theme-context';

export default function HelloBabyScreen() {
  const baby = useBaby();
  const expecting = isExpecting(baby.pregnancy);
  // The testers' preview shows it before the birth too.
  const [openedBefore] = useState(expecting);
  // openedBefore keeps the first render's value, so this closes the screen only when a born baby
  // turns back to expected.
  if (expecting && !openedBefore) return <CloseMissing />;
  return (
    <LightTheme>
      <SystemBars style="dark" />
      <HelloBabyContent baby={baby} />
    </LightTheme>
  );
}
