/** A phone gives all touches to the window in front, as long as that is there. */
export function PressesThrough(): null {
  return null;
}
