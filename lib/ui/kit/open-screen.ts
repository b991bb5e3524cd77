import { type Href, router } from 'expo-router';

import { DOUBLE_PRESS } from '@/platform/screen/double-press';

let opened: string | undefined;
let pause: ReturnType<typeof setTimeout> | undefined;

/**
 * Opens a screen over this one: once, also for a double press that a busy phone hears before it has drawn that screen.
 * Another screen than the one just opened comes at once.
 */
export function openScreen(href: Href): void {
  const wanted = JSON.stringify(href);
  const again = wanted === opened;
  // Not by the clock: a second press that has to wait is late by it, but still ahead of the timer.
  clearTimeout(pause);
  pause = setTimeout(() => (opened = undefined), DOUBLE_PRESS);
  opened = wanted;
  // eslint-disable-next-line no-restricted-properties
  if (!again) router.push(href);
}
