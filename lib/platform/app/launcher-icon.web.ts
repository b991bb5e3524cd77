import type { LauncherIcon } from './launcher-icon-types';

/** The page's own. */
let current = 'day';

/** In a browser it is the icon of the page. */
export const launcherIcon: LauncherIcon | null = {
  changesInFront: true,
  getAppIcon: async () => current,
  async setAppIcon(name) {
    const link = document.querySelector<HTMLLinkElement>('link[rel="icon"]');
    if (!link) return;
    link.href = `/app-icons/${name}.png`;
    current = name;
  },
};
