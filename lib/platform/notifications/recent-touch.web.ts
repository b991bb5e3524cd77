/** The browser notes them by itself. */
export const noteTouch = undefined;

export function wasJustTouched(): boolean {
  return navigator.userActivation?.isActive ?? true;
}
