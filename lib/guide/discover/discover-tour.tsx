import { createSignal, useSignal } from '@/platform/runtime/signal';

import { DISCOVER_GROUPS } from './discover-groups';
import { markDone } from './discover-store';
import { suggestionOrder } from './step-to-suggest';
import { Tour } from './tour';

const openStep = createSignal<string | null>(null);

/** In place of any other. It stays, whichever screen comes up under it. */
export function openDiscoverTour(stepId: string): void {
  openStep.set(stepId);
}

/** The place of the guided tour, over all screens. Mounted once. */
export function DiscoverTour() {
  const stepId = useSignal(openStep);
  const toured = suggestionOrder(DISCOVER_GROUPS).find(({ step }) => step.id === stepId);
  return toured && <Tour key={stepId} {...toured} onClose={() => close(toured.step.id)} />;
}

function close(stepId: string): void {
  void markDone(stepId);
  openStep.set(null);
}
