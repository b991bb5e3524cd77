import { useState } from 'react';

import { useMinute } from '@/ui/kit/use-minute';

interface FormTime {
  /** Follows the minutes. */
  now: number;
  /** Brings it up to date, for what was changed or is to be saved in this moment. */
  lookAgain(): number;
}

/**
 * The time in a form whose entry may still run. Such an entry ends at this very moment: the last full minute, which does
 * for the other forms, may lie before its start.
 */
export function useFormTime(): FormTime {
  const minute = useMinute();
  const [seen, setSeen] = useState(Date.now);
  return {
    now: Math.max(minute, seen),
    lookAgain() {
      const now = Date.now();
      setSeen(now);
      return now;
    },
  };
}
