import { AccessibilityInfo } from 'react-native';

/** The phone's wish for less motion. The last answer holds for the whole run, so that screens opened later start with it. */
let reduced = false;
const listeners = new Set<() => void>();
let stop: (() => void) | null = null;

export const reduceMotion = {
  get: () => reduced,

  subscribe(listener: () => void): () => void {
    listeners.add(listener);
    stop ??= listen();
    return () => {
      listeners.delete(listener);
      if (listeners.size > 0) return;
      stop?.();
      stop = null;
    };
  },
};

function listen(): () => void {
  AccessibilityInfo.isReduceMotionEnabled().then(learn, () => undefined);
  const subscription = AccessibilityInfo.addEventListener('reduceMotionChanged', learn);
  return () => subscription.remove();
}

function learn(value: boolean): void {
  if (value === reduced) return;
  reduced = value;
  listeners.forEach((listener) => listener());
}
