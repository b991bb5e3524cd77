import type { LauncherIcon } from './launcher-icon-types';

/**
 * None yet: Android changes an icon by switching between aliases of the main activity, which takes a native module.
 * Those that can be had leave a second icon behind, or change it only when the app is left for the next time.
 */
export const launcherIcon: LauncherIcon | null = null;
