/** A page waits for a reminder with a timer of hours or days. A flow holds these back, and lets the time pass itself. */
import type { Phone } from './open-phone.ts';
import type { Time } from './phone-clock.ts';

declare global {
  interface Window {
    longTimers: Map<number, { at: number; run: () => void }>;
  }
}

/** Those of at least so many milliseconds, from the next start of the app on. */
export async function holdLongTimers({ page }: Phone, long = 30 * 60_000): Promise<void> {
  await page.context().addInitScript((long) => {
    const { setTimeout: set, clearTimeout: clear } = window;
    window.longTimers = new Map();
    Object.assign(window, {
      setTimeout(run: () => void, wait = 0, ...values: unknown[]) {
        const id = Number(wait < long ? set(run, wait, ...values) : set(() => undefined));
        if (wait >= long) window.longTimers.set(id, { at: Date.now() + wait, run });
        return id;
      },
      clearTimeout(id: number) {
        window.longTimers.delete(id);
        clear(id);
      },
    });
  }, long);
}

/** Waits until so many timers run out around this time. */
export async function timersAt({ page }: Phone, time: Time, count: number): Promise<void> {
  await page.waitForFunction(
    ([time, count]) =>
      [...window.longTimers.values()].filter(({ at }) => Math.abs(at - time) < 5000).length === count,
    [new Date(time).getTime(), count] as const,
  );
}

/** Runs the timers that are due up to a moment after this time, and moves the clock there. */
export async function passTime(phone: Phone, time: Time): Promise<void> {
  const until = new Date(time).getTime() + 5000;
  await phone.page.evaluate((until) => {
    // Not those that they set in turn: until the clock is moved, one that counts minutes would go round in circles.
    for (const [id, { at, run }] of [...window.longTimers])
      if (at <= until && window.longTimers.delete(id)) run();
  }, until);
  await phone.setNow(new Date(until));
}
