import { useSignal } from '@/platform/runtime/signal';
import { reduceMotion } from '@/platform/screen/reduce-motion';

/** Every animation that it stops jumps to its end. */
export function useReducedMotion(): boolean {
  return useSignal(reduceMotion);
}
