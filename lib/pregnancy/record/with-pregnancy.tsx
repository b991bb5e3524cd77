import { type ReactNode, useState } from 'react';

import { CloseMissing } from '@/ui/frame/close-missing';
import { useMissingAtOpen } from '@/ui/frame/use-missing-at-open';
import { useOpenedProfile } from '@/ui/frame/use-opened-profile';

import { isAtStage, type PregnancyProfile, type Stage } from './pregnancy-profile';

/** The profile that a screen was opened for: none as well once it has left the stage. */
function useOpenedPregnancy(stage: Stage = 'open', id?: string): PregnancyProfile | null | undefined {
  const baby = useOpenedProfile(id);
  if (baby === undefined) return undefined;
  return isAtStage(baby, stage) ? baby : null;
}

/** Runs a task that ends the stage and then leaves the screen in a way of its own; it tells whether it did. */
export type Leave = (task: () => Promise<boolean>) => Promise<void>;

interface WithPregnancyProps {
  stage?: Stage;
  id?: string;
  children: (baby: PregnancyProfile, leave: Leave) => ReactNode;
}

/** Around every screen of a pregnancy: draws it for the profile it was opened for, and closes it when that is gone. */
export function WithPregnancy({ stage, id, children }: WithPregnancyProps) {
  const baby = useOpenedPregnancy(stage, id);
  const [leaving, setLeaving] = useState(false);

  const leave: Leave = async (task) => {
    setLeaving(true);
    const left = await task().catch((error: unknown) => {
      setLeaving(false);
      throw error;
    });
    setLeaving(left);
  };

  if (baby) return children(baby, leave);
  return baby === null && !leaving ? <CloseMissing /> : null;
}

/**
 * Around what anybody may read, pregnant or not: but when the pregnancy that it was opened for is lost, it goes with
 * it.
 */
export function ForAnybody({ children }: { children: (baby: PregnancyProfile | null) => ReactNode }) {
  const baby = useOpenedPregnancy();
  const neverHadOne = useMissingAtOpen(baby !== undefined, baby === null);
  if (baby === undefined) return null;
  return baby || neverHadOne ? children(baby) : <CloseMissing />;
}
