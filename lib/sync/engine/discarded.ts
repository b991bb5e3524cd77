let discarded = 0;

/** Counts changes that the server refused. Those of the background task wait here for the screens too. */
export function noteDiscarded(count = 1): void {
  discarded += count;
}

export function takeDiscarded(): number {
  const count = discarded;
  discarded = 0;
  return count;
}
