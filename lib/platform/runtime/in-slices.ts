/** Long work that yields wherever it can be interrupted. */
export type Work<Result> = Generator<void, Result, void>;

/** How long the thread is kept at a time, in milliseconds. */
const SLICE = 40;

/**
 * Does the work while the screen goes on drawing and taking touches: the phone's engine has no compiler, and takes
 * seconds for what is a blink elsewhere. Fails when `signal` calls the work off.
 */
export async function inSlices<Result>(work: Work<Result>, signal?: AbortSignal): Promise<Result> {
  for (;;) {
    await new Promise((resolve) => setTimeout(resolve));
    if (signal?.aborted) throw new Error('called off');
    const until = performance.now() + SLICE;
    do {
      const step = work.next();
      if (step.done) return step.value;
    } while (performance.now() < until);
  }
}

/** Does the work without a pause, where there is little of it. */
export function atOnce<Result>(work: Work<Result>): Result {
  for (;;) {
    const step = work.next();
    if (step.done) return step.value;
  }
}
