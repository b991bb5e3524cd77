import { useState } from 'react';

import { useMinute } from '@/ui/kit/use-minute';

interface FormTime {
  /** Follows the minutes. */
  now: number;
  /** Brings it up to date, for what was changed or is to be saved in this moment. */
  lookAgain(): number;
}

/** The time that a form checks its own against, so that what it shows and what stops a save are the same. */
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
