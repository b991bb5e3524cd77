import { nursery } from './nursery';
import { ondel } from './ondel';
import type { StyleId, Theme, ThemeStyle } from './theme';

/** In the order in which the settings offer them. */
export const THEME_STYLES: Record<StyleId, ThemeStyle> = { nursery, ondel };

export const DEFAULT_STYLE_ID: StyleId = 'nursery';

export function isStyleId(id: string): id is StyleId {
  return Object.hasOwn(THEME_STYLES, id);
}

/** The style of a stored id, which may come from another version of the app. */
export function styleOf(id: string): ThemeStyle {
  return THEME_STYLES[isStyleId(id) ? id : DEFAULT_STYLE_ID];
}

/** By day and by night the light ones, since notifications have the phone's own background. */
export function notificationColors(styleId: string): Theme['colors']['activity'] {
  return styleOf(styleId).light.colors.activity;
}
