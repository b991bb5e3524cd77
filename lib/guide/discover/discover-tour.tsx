import { useSyncExternalStore } from 'react';

import { PressShield } from '@/ui/kit/press-shield';

import { DISCOVER_GROUPS } from './discover-groups';
import { markDone } from './discover-store';
import { suggestionOrder } from './step-to-suggest';
import { Tour } from './tour';

const listeners = new Set<() => void>();
let openStepId: string | null = null;

/** In place of any other. It stays, whichever screen comes up under it. */
export function openDiscoverTour(stepId: string): void {
  show(stepId);
}

/** The place of the guided tour, over all screens. Mounted once. */
export function DiscoverTour() {
  const stepId = useSyncExternalStore(subscribe, () => openStepId);
  const toured = suggestionOrder(DISCOVER_GROUPS).find(({ step }) => step.id === stepId);
  return (
    <>
      {toured && <Tour key={stepId} {...toured} onClose={() => close(toured.step.id)} />}
      {/* For the screen that a closed tour lays bare. */}
      <PressShield change={stepId ?? ''} />
    </>
  );
}

function close(stepId: string): void {
  void markDone(stepId);
  show(null);
}

function show(stepId: string | null): void {
  openStepId = stepId;
  for (const listener of [...listeners]) listener();
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}
