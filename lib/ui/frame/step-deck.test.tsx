/*
 * Drives a `StepDeck` with layout and scroll events made by hand, since nothing is really laid out
 * or scrolled here. `Wizard` holds the index as a screen would. The deck draws its pager only once
 * it knows its width, so a test has to fire a layout before it scrolls.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { BackHandler, Text } from 'react-native';

import { ThemeProvider } from '../theme/theme-context';
import { StepDeck } from './step-deck';

const PAGE = 360;
/**
 * The deck adds its side margins to the width it is told: 360 - 48 = 312 goes in, and pages of 360
 * must come out for `scrollTo` to hit them.
 */
const SPACE_BESIDE = 48;
const STEPS = ['One', 'Two', 'Three', 'Four'].map((title) => ({
  key: title,
  icon: 'heart' as const,
  title,
  content: null,
}));

/**
 * Hears only what the deck reports through `onIndex`; the Next button sets the index past it.
 */
const chosen = jest.fn();

function Wizard() {
  const [index, setIndex] = useState(0);
  function swiped(next: number) {
    chosen(next);
    setIndex(next);
  }
  return (
    <ThemeProvider>
      <StepDeck steps={STEPS} index={index} onIndex={swiped} />
      <Text role="button" onPress={() => setIndex(index + 1)}>
        Next
      </Text>
    </ThemeProvider>
  );
}

async function fire(event: 'layout' | 'scroll', nativeEvent: object) {
  const handler = event === 'layout' ? 'onLayout' : 'onScroll';
  // Finds the element by its handler, as neither has a role or text to look for. Without a match
  // no event is fired.
  const [element] = screen.container.queryAll(({ props }) => props[handler] !== undefined);
  if (element) await fireEvent(element, event, { nativeEvent });
}

const scrollTo = (page: number) => fire('scroll', { contentOffset: { x: page * PAGE, y: 0 } });

afterEach(() => jest.useRealTimers());

test('every swipe counts, however quick, and the way to a step that was asked for is none', async () => {
  await render(<Wizard />);
  await fire('layout', { layout: { width: PAGE - SPACE_BESIDE } });
  // The page changes when its rounded number does: 0.6 reports 1, then 1.7 reports 2, and the rest
  // report nothing.
  for (const page of [0.4, 0.6, 1, 1.3, 1.7, 2]) await scrollTo(page);
  expect(chosen.mock.calls).toEqual([[1], [2]]);

  await fireEvent.press(screen.getByRole('button', { name: 'Next' }));
  for (const page of [2.1, 2.4, 2.8, 3]) await scrollTo(page);
  expect(chosen).toHaveBeenCalledTimes(2);
  expect(screen.getByRole('heading', { name: 'Four' })).toBeOnTheScreen();

  // The pager arrived at page 3 above, which ended its own scroll. So 2.3, rounded to 2, counts as
  // a swipe again.
  await scrollTo(2.3);
  expect(chosen).toHaveBeenLastCalledWith(2);
});

test('the phone’s back button goes back a step, and leaves the screen only from the first', async () => {
  const remove = jest.fn();
  const listening = jest.spyOn(BackHandler, 'addEventListener').mockReturnValue({ remove });
  await render(<Wizard />);
  // On the first step the deck doesn't listen, which leaves Back to the rest of the app.
  expect(listening).not.toHaveBeenCalled();
  await fire('layout', { layout: { width: PAGE - SPACE_BESIDE } });
  await fireEvent.press(screen.getByRole('button', { name: 'Next' }));
  await act(async () => listening.mock.lastCall?.[1]({ type: 'hardwareBackPress', timeStamp: 0 }));
  expect(screen.getByRole('heading', { name: 'One' })).toBeOnTheScreen();
  expect(remove).toHaveBeenCalledTimes(1);
});

test('Back right after Next stays with its step, though the pager hears of the way there only now', async () => {
  jest.useFakeTimers();
  const listening = jest.spyOn(BackHandler, 'addEventListener');
  await render(<Wizard />);
  await fire('layout', { layout: { width: PAGE - SPACE_BESIDE } });
  await fireEvent.press(screen.getByRole('button', { name: 'Next' }));
  await act(async () => listening.mock.lastCall?.[1]({ type: 'hardwareBackPress', timeStamp: 0 }));
  // These offsets belong to the way to step two, which Back has interrupted. They must not be
  // reported as a swipe; when the pager's 600 ms are over, it jumps to the first page.
  for (const page of [0.3, 0.7, 1]) await scrollTo(page);
  await act(() => jest.advanceTimersByTime(1000));
  expect(screen.getByRole('heading', { name: 'One' })).toBeOnTheScreen();
});

// The last move decides once the pager's time is up. From 0.1 to 0.3 it still nears page 1, so the
// pager finishes the way; from 0.6 to 0 it leads away, so page 0 is reported.
test.each([
  ['a phone that is slow on the way stays with the next step', [0.1, 0.3], 'Two'],
  ['a swipe back on the way counts', [0.6, 0.3, 0], 'One'],
])('%s', async (_, pages, title) => {
  jest.useFakeTimers();
  await render(<Wizard />);
  await fire('layout', { layout: { width: PAGE - SPACE_BESIDE } });
  await fireEvent.press(screen.getByRole('button', { name: 'Next' }));
  for (const page of pages) await scrollTo(page);
  await act(() => jest.advanceTimersByTime(1000));
  expect(screen.getByRole('heading', { name: title })).toBeOnTheScreen();
});
