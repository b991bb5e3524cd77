/** Small vibrations. They never fail: without a motor nothing happens. */
export interface Haptics {
  /** For a push button. */
  tap(): void;
  /** For each step of something that turns. */
  tick(): void;
}
