import type { Work } from '@/platform/runtime/in-slices';

/** Does the work without a pause. */
export function finish<Result>(work: Work<Result>): Result {
  for (let step = work.next(); ; step = work.next()) if (step.done) return step.value;
}
