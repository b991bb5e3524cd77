/**
 * Touch gestures are left to the app's own handlers.
 */
export const GRABBED = { touchAction: 'none', userSelect: 'none', cursor: 'grab' };
