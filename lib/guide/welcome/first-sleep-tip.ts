/** The preference that holds which activity the home still has to point at; `false` once it was logged. */
export const FIRST_SLEEP_TIP = 'guide.firstSleep';

export type FirstLogTip = 'sleep' | 'feed';
