import { requireOptionalNativeModule } from 'expo';

import type { LauncherIcon } from './launcher-icon-types';

/** The app's own, from modules/launcher-icon. */
export const launcherIcon = requireOptionalNativeModule<LauncherIcon>('LauncherIcon');
