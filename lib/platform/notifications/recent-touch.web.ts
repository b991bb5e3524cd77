/** The browser notes touches by itself. */
export const noteTouch = undefined;

export function wasJustTouched(): boolean {
  return navigator.userActivation?.isActive ?? true;
}
