import { requireOptionalNativeModule } from 'expo';

import type { LauncherIcon } from './launcher-icon-types';

/**
 * The app's own, from modules/launcher-icon. The libraries for this disable the main activity along with the first
 * icon, and what still points at it, such as the notification of a running timer, would open nothing.
 */
export const launcherIcon = requireOptionalNativeModule<LauncherIcon>('LauncherIcon');
