/*
 * Draws two bars at once and reads the last style that reached the mocked native module.
 */
import { render } from '@testing-library/react-native';

import { SystemBars } from './system-bars';

const mockSetStyle = jest.fn(async (_style: string) => undefined);
jest.mock('expo', () => ({
  // The inner function looks up the mock only when called: system-bars asks for this module on
  // import, before the constant above has its value.
  requireOptionalNativeModule: () => ({ setStyle: (style: string) => mockSetStyle(style) }),
}));
jest.mock('expo-status-bar', () => ({ StatusBar: () => null }));

test('the phone’s buttons follow the app into the night, and a light screen for as long as it is open', async () => {
  const app = (style: 'light' | 'dark', card: boolean) => (
    <>
      <SystemBars style={style} />
      {card && <SystemBars style="dark" />}
    </>
  );
  const shown = () => mockSetStyle.mock.lastCall?.[0];

  const { rerender } = await render(app('dark', false));
  expect(shown()).toBe('dark');
  await rerender(app('dark', true));
  // The first bar turns light but keeps its earlier place in the map, so the card's dark still
  // comes last.
  await rerender(app('light', true));
  expect(shown()).toBe('dark');
  await rerender(app('light', false));
  expect(shown()).toBe('light');
});
