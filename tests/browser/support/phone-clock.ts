import type { BrowserContext } from 'playwright-core';

/** A Wednesday morning in Madrid, far from every holiday and change of the clocks. */
export const ORDINARY_DAY = '2026-09-16T11:00+02:00';

/** A time zone in which this time is around noon, so that no day ends during a flow that begins at it. */
export function zoneAtNoon(time: Date): string {
  // These names count westwards.
  const west = time.getUTCHours() - 12;
  return `Etc/GMT${west < 0 ? '' : '+'}${west}`;
}

/** As text, an ISO time with its offset. */
export type Time = Date | string;

declare global {
  interface Window {
    clockShift?: { by: number; turn: number };
  }
}

/**
 * The machine's clock, shifted: it runs on through reloads and while the browser is closed. Only `Date` in pages
 * is told. Timers and animations keep their pace, and workers keep the machine's time.
 */
export function phoneClock(start: Time) {
  const shiftTo = (time: Time) => new Date(time).getTime() - Date.now();
  let shift = { by: shiftTo(start), turn: 0 };
  const install = (context: BrowserContext) => context.addInitScript(shiftDate, shift);

  function setAtNextStart(context: BrowserContext, time: Time) {
    shift = { by: shiftTo(time), turn: shift.turn + 1 };
    return install(context);
  }

  return {
    install,
    setAtNextStart,
    now: () => new Date(Date.now() + shift.by),
    /** As in the phone's settings, from where its user comes back to the app. */
    async set(context: BrowserContext, time: Time) {
      await setAtNextStart(context, time);
      for (const page of context.pages()) {
        await page.evaluate(shiftDate, shift);
        await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
      }
    },
  };
}

/** In the page, once for each time that the clock was set, in any order. */
function shiftDate(shift: { by: number; turn: number }) {
  const earlier = window.clockShift;
  if (!earlier || earlier.turn < shift.turn) window.clockShift = shift;
  if (earlier) return;

  const machineNow = Date.now;
  Date.now = () => machineNow() + window.clockShift!.by;
  window.Date = new Proxy(Date, {
    construct: (target, args, kind) => Reflect.construct(target, args.length > 0 ? args : [Date.now()], kind),
  });
}
