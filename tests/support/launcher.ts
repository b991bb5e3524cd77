import type { LauncherIcon } from '@/platform/app/launcher-icon-types';

let shown = 'christmas';

/** An icon among a phone's others: to be mocked in place of `launcherIcon`. */
export const launcher = {
  getAppIcon: async () => shown,
  setAppIcon: jest.fn(async (name: string) => {
    shown = name;
  }),
} satisfies LauncherIcon;
