import type * as Phone from './time-to-act';

/** Browsers have no such setting. */
export const timeToAct: typeof Phone.timeToAct = async (time) => time;
