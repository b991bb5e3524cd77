import type { ReactNode } from 'react';

import { useBaby } from '@/data/diary/data-context';
import { CloseMissing } from '@/ui/frame/close-missing';

import { isAtStage, type PregnancyProfile, type Stage } from './pregnancy-profile';

interface WithPregnancyProps {
  stage?: Stage;
  children: (baby: PregnancyProfile) => ReactNode;
}

/** Around every screen of a pregnancy: closes it when its profile has none, or has left the stage. */
export function WithPregnancy({ stage = 'open', children }: WithPregnancyProps) {
  const baby = useBaby();
  return isAtStage(baby, stage) ? children(baby) : <CloseMissing />;
}
