import type { GestureResponderEvent } from 'react-native';

/** In milliseconds: who presses again within it has pressed once. No other timer takes as long: by that the flows know it. */
export const DOUBLE_PRESS = 401;
/** In pixels: a thumb that stays hits this close. One that moves on to the next row hardly does, even near their edge. */
const SAME_SPOT = 16;

interface Press {
  button: string;
  x: number;
  y: number;
}

let first: Press | undefined;
let again = false;
let pause: ReturnType<typeof setTimeout> | undefined;

/**
 * Answers a press. Only the second half of a double press that finds another button on its spot does nothing: it was
 * meant for what stood there before. A press elsewhere always counts, however soon it comes.
 */
export function hearPress(
  button: string,
  event: GestureResponderEvent,
  answer: (event: GestureResponderEvent) => void,
): void {
  // Keys and screen readers press at no place. With the Enter key a browser's `Pressable` hands over the bare event.
  const { pageX: x = 0, pageY: y = 0 } = event.nativeEvent ?? {};
  const placed = Boolean(x || y);
  const stayed = first !== undefined && placed && Math.hypot(x - first.x, y - first.y) < SAME_SPOT;
  again = first?.button === button;
  // An ignored press leaves the pause as it is. If it began a new one, whoever deletes rows in a quick rhythm would only
  // delete the first: the next row moves up under the thumb, and each press would fall into the pause of the one before.
  if (stayed && !again) return;
  // Not by the clock: a second press that has to wait for a busy phone is late by it, but still ahead of the timer.
  clearTimeout(pause);
  pause = setTimeout(() => {
    first = undefined;
    again = false;
  }, DOUBLE_PRESS);
  first = { button, x, y };
  answer(event);
}

/**
 * Answers a double press on one button once: for those that then do the opposite, or lead on. It asks about the press
 * that is being answered, so nothing may be awaited before.
 */
export function answerOnce<Result>(answer: () => Result): Result | undefined {
  return again ? undefined : answer();
}

/** The button whose press is being answered. Nothing may be awaited before this either. */
export function pressedButton(): string | undefined {
  return first?.button;
}
