import { render } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';

import { launcherIcon } from '@/platform/app/launcher-icon';

import { setIconOverride } from './app-icon';
import { AppIconSwitcher } from './app-icon-switcher';

jest.mock('@/platform/app/launcher-icon', () => {
  let shown = 'christmas';
  return {
    launcherIcon: {
      current: async () => shown,
      change: jest.fn(async (name: string) => {
        shown = name;
      }),
    },
  };
});

test('changes the icon when the app is left, and only to another one', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  await render(<AppIconSwitcher />);
  const enter = async (phase: AppStateStatus) => {
    listen.mock.calls[0]?.[1](phase);
    await new Promise(process.nextTick);
  };
  const changes = () => jest.mocked(launcherIcon!.change).mock.calls.map(([name]) => name);

  await enter('background');
  expect(changes()).toEqual(['day']);

  setIconOverride('tooth');
  await enter('active');
  expect(changes()).toEqual(['day']);

  await enter('background');
  await enter('background');
  expect(changes()).toEqual(['day', 'tooth']);
});
