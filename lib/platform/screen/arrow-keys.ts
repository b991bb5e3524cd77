/** Tells of the left and the right arrow key as −1 and 1, and gives the way to stop. A phone has neither. */
export function takeArrowKeys(_onStep: (by: number) => void): () => void {
  return () => undefined;
}
