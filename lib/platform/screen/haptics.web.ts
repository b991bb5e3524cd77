/*
 * Both calls do nothing, so callers needn't ask for the platform.
 */
import type { Haptics } from './haptics-types';

export const haptics: Haptics = { tap: () => undefined, tick: () => undefined };
