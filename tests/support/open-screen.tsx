import { act, cleanup, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';

import type { Database } from '@/platform/database/database-types';
import { DOUBLE_PRESS } from '@/platform/screen/double-press';
import { ScreenProfile } from '@/ui/frame/screen-profile';

import { address } from './fake-router';
import { InApp } from './in-app';

/** Leaves the screen before and waits until this one is read. The test has `fakeRouter` in place of the router. */
export async function openScreen(
  db: Database,
  Screen: ComponentType,
  params: Record<string, string> = {},
): Promise<void> {
  await cleanup();
  address.params = params;
  await render(
    <InApp db={db}>
      <ScreenProfile named={params.baby} anybody={'new' in params}>
        <Screen />
      </ScreenProfile>
    </InApp>,
  );
  await screen.findByRole('button', { name: 'Close' });
}

export const press = (name: string, event?: Parameters<typeof fireEvent.press>[1]) =>
  act(async () => fireEvent.press(screen.getByRole('button', { name }), event));

/** For `press`: by a thumb that stays where it is. Without it, no two buttons stand on the same spot. */
export const SAME_SPOT = { nativeEvent: { pageX: 180, pageY: 600 } };

/** With fake timers: a press that isn't the second half of the one before. */
export async function pressLater(name: string): Promise<void> {
  await act(() => jest.advanceTimersByTimeAsync(DOUBLE_PRESS));
  await press(name);
}

/** A deck of steps draws none of them until it knows its width. */
export const layOutSteps = () =>
  fireEvent(screen.getByRole('progressbar').parent!, 'layout', { nativeEvent: { layout: { width: 320 } } });
