/** A browser's back button can't be taken: it leaves the screen. */
export function takeBackButton(): () => void {
  return () => undefined;
}
