import { AccessibilityInfo } from 'react-native';

import { createSignal, type Source } from '@/platform/runtime/signal';

const reduced = createSignal(false);
let listening = false;

/** The phone's wish for less motion. The last answer holds for the whole run, so that screens opened later start with it. */
export const reduceMotion: Source<boolean> = {
  get: reduced.get,

  subscribe(listener) {
    if (!listening) listen();
    return reduced.subscribe(listener);
  },
};

function listen(): void {
  listening = true;
  AccessibilityInfo.isReduceMotionEnabled().then(reduced.set, () => undefined);
  AccessibilityInfo.addEventListener('reduceMotionChanged', reduced.set);
}
