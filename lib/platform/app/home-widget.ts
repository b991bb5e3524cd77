/*
 * Hands each state to the native widget module, and does nothing where a build lacks it. Callers
 * can't wait for it; a failure is only logged.
 */
import { requireOptionalNativeModule } from 'expo';

import type { UpdateHomeWidget, WidgetState } from './home-widget-types';

/** The app's own, from modules/home-widget. */
const homeWidget = requireOptionalNativeModule<{ update(state: WidgetState): Promise<void> }>('HomeWidget');

export const updateHomeWidget: UpdateHomeWidget = (state) => {
  homeWidget?.update(state).catch((error: unknown) => console.warn('[widget]', error));
};
