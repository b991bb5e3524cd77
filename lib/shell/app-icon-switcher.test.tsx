import { render } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';

import { setIconOfTheDay } from '@/celebrations/today/icon-of-the-day';
import { launcherIcon } from '@/platform/app/launcher-icon';
import { ThemeProvider } from '@/ui/theme/theme-context';

import { setIconOverride } from './app-icon';
import { AppIconSwitcher } from './app-icon-switcher';

jest.mock('@/platform/app/launcher-icon', () => {
  let shown = 'christmas';
  return {
    launcherIcon: {
      getAppIcon: async () => shown,
      setAppIcon: jest.fn(async (name: string) => {
        shown = name;
      }),
    },
  };
});

test('changes the icon when the app is left, and only to another one', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  await render(<AppIconSwitcher />, { wrapper: ThemeProvider });
  const enter = async (phase: AppStateStatus) => {
    for (const [, listener] of listen.mock.calls) listener(phase);
    await new Promise(process.nextTick);
  };
  const changes = () => jest.mocked(launcherIcon!.setAppIcon).mock.calls.map(([name]) => name);

  jest.useFakeTimers({ now: new Date(2026, 8, 16, 21), doNotFake: ['nextTick'] });
  await enter('background');
  expect(changes()).toEqual([]);

  // Chosen in the afternoon, and left at night.
  for (const icon of ['day', 'birthday'] as const) {
    setIconOfTheDay(icon);
    await enter('background');
  }
  expect(changes()).toEqual(['default', 'birthday']);

  setIconOverride('tooth');
  await enter('active');
  expect(changes()).toHaveLength(2);

  await enter('background');
  await enter('background');
  expect(changes()).toEqual(['default', 'birthday', 'tooth']);
  jest.useRealTimers();
});
