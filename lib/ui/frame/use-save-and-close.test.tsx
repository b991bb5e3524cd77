/*
 * Follows one save whose screen loses the focus before it closes. The mocked focus is shared
 * state: `focus` sets what `isFocused` answers and tells the listener, so the hook sees both
 * change together.
 */
import { act, renderHook } from '@testing-library/react-native';

import { InApp } from '@tests/in-app';
import { openDiary } from '@tests/open-diary';

import { useSaveAndClose } from './use-save-and-close';

/**
 * Jest lifts `jest.mock` above this line, and its factory may only use outer variables whose names
 * begin with `mock`.
 */
const mockFocus = { focused: true, tell: (_focused: boolean): void => undefined };

jest.mock('@/platform/screen/screen-focus', () => ({
  useScreenFocus: () => ({
    isFocused: () => mockFocus.focused,
    subscribe(listener: (focused: boolean) => void) {
      mockFocus.tell = listener;
      return () => undefined;
    },
  }),
}));

const focus = (focused: boolean) =>
  act(async () => {
    mockFocus.focused = focused;
    mockFocus.tell(focused);
  });

test('a screen that is left or covered while it saves closes no other, and itself once it is seen again', async () => {
  const leave = jest.fn();
  const { db } = await openDiary();
  const { result } = await renderHook(useSaveAndClose, {
    wrapper: ({ children }) => <InApp db={db}>{children}</InApp>,
  });
  const save = jest.fn(async () => {
    await focus(false);
    result.current.close(leave);
  });
  await act(async () => result.current.press(save));
  expect(leave).not.toHaveBeenCalled();

  await focus(true);
  expect(leave).toHaveBeenCalledTimes(1);
  // The overdue leave doesn't lift the closing state, so this second press is dropped.
  await act(async () => result.current.press(save));
  expect(save).toHaveBeenCalledTimes(1);
});
