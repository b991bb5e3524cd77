import type { UpdateHomeWidget } from './home-widget-types';

/** A browser has no widgets. What one would show can be looked at in the console, as `homeWidget`. */
export const updateHomeWidget: UpdateHomeWidget = (state) => {
  Object.assign(window, { homeWidget: state });
};
