/*
 * Checks the moving pieces at chosen times of the motion clock, where a frame depends on the time
 * and needs no waiting. Pieces that run by themselves are tested with a hand-driven animation or
 * fake timers. The mocked reduced-motion hook and the clock value passed to `at` together decide
 * whether a piece runs, follows the clock or rests.
 */
import { act, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { type Animated, Text } from 'react-native';

import { MotionClock } from '@/ui/kit/motion-clock';
import { useReducedMotion } from '@/ui/kit/use-reduced-motion';
import { ThemeProvider } from '@/ui/theme/theme-context';

import { ConfettiLoop } from '../festive/confetti-loop';
import { RisingBalloons } from '../festive/rising-balloons';
import { WavyText } from '../festive/wavy-text';
import { Bob } from './bob';
import { CountUp } from './count-up';
import { floatingIconItems } from './floating-icons';
import { useLoop } from './use-loop';

jest.mock('@/ui/kit/use-reduced-motion');

const wantLessMotion = (wanted: boolean) => jest.mocked(useReducedMotion).mockReturnValue(wanted);
/**
 * A null time means that there is no clock, so a piece may run by itself.
 */
const at = (time: number | null, piece: ReactNode) => (
  <ThemeProvider>
    <MotionClock value={time}>{piece}</MotionClock>
  </ThemeProvider>
);
const picture = () => JSON.stringify(screen.toJSON());

beforeEach(() => wantLessMotion(false));
// Only one test fakes the timers; the others need real ones again.
afterEach(() => jest.useRealTimers());

test('a loop plays round after round, but not under a clock, with less motion or once it is gone', async () => {
  const rounds: number[] = [];
  let finish = () => {};
  const play = (_: Animated.Value, round: number): Animated.CompositeAnimation => ({
    start: (done) => {
      rounds.push(round);
      // Keeps the callback of the latest round, so the test can end it when it likes, even after
      // the loop has stopped.
      finish = () => done?.({ finished: true });
    },
    stop: () => {},
    reset: () => {},
  });
  function Looping() {
    useLoop({ at: () => 0, play });
    return null;
  }

  await render(at(null, <Looping />));
  finish();
  await screen.rerender(at(null, <Looping />));
  expect(rounds).toEqual([0, 1]);

  // The clock stops the loop, so the late `finish` must not begin round 2. Less motion then keeps
  // it stopped without a clock.
  await screen.rerender(at(500, <Looping />));
  finish();
  wantLessMotion(true);
  await screen.rerender(at(null, <Looping />));
  expect(rounds).toEqual([0, 1]);

  wantLessMotion(false);
  await screen.rerender(at(null, <Looping />));
  await screen.unmount();
  finish();
  // The last 0 is a fresh run, which counts its rounds anew; ending it after unmounting adds
  // nothing.
  expect(rounds).toEqual([0, 1, 0]);
});

test('Bob rests before every rise', async () => {
  const bob = (
    <Bob delay={150} duration={1000} tilt={6}>
      <Text>Ana</Text>
    </Bob>
  );
  // 150 ms of rest and 1000 of rising end at 1150, the top. A whole cycle takes 150 + 2 × 1000 =
  // 2150 ms, so 100 ms later Bob is in the next rest, at the bottom.
  await render(at(1150, bob));
  expect(screen.getByText('Ana').parent).toHaveStyle({ transform: [{ translateY: -8 }, { rotate: '6deg' }] });
  await screen.rerender(at(2150 + 100, bob));
  expect(screen.getByText('Ana').parent).toHaveStyle({ transform: [{ translateY: 0 }, { rotate: '-6deg' }] });
});

test.each([
  ['confetti', <ConfettiLoop key="" colors={['red', 'blue']} count={3} />],
  ['balloons', <RisingBalloons key="" colors={['red']} count={2} />],
])(
  'with less motion, %s show only under a clock, and alike whenever it shows the same time',
  async (_, layer) => {
    wantLessMotion(true);
    await render(at(7000, layer));
    const first = picture();
    await screen.rerender(at(7033, layer));
    expect(picture()).not.toBe(first);
    await screen.rerender(at(null, layer));
    expect(screen.toJSON()).toBeNull();
    // Going back to the first time must give the same picture, so nothing may depend on the frames
    // drawn in between.
    await screen.rerender(at(7000, layer));
    expect(picture()).toBe(first);
  },
);

describe('CountUp', () => {
  // With a delay of 100 and the default 1200 ms, the count begins at 100 and ends at 1300. At 700,
  // 7.5 stands at 6.5625, shown in tenths.
  test.each([
    [12, 100, '0'],
    [12, 700, '11'],
    [7.5, 700, '6.6'],
    [7.25, 1300, '7.25'],
  ])('of %d shows after %i ms %s', async (value, time, shown) => {
    await render(at(time, <CountUp value={value} delay={100} />));
    expect(screen.getByText(shown)).toBeOnTheScreen();
  });

  test('counts by itself, and with less motion shows the end at once', async () => {
    // Has to come before rendering, so that the animation is started on the fake timers.
    jest.useFakeTimers();
    await render(at(null, <CountUp value={12} />));
    expect(screen.getByText('0')).toBeOnTheScreen();
    await act(() => jest.advanceTimersByTime(1300));
    expect(screen.getByText('12')).toBeOnTheScreen();
    wantLessMotion(true);
    await screen.rerender(at(null, <CountUp value={30} />));
    expect(screen.getByText('30')).toBeOnTheScreen();
  });
});

// One distinct icon fills three spots, and a sixth icon finds none. The widths tell which spots
// were taken.
test.each([
  [['star', 'star'], [], [30, 38, 24]],
  [['star', 'heart', 'gift', 'music', 'crown', 'sprout'], [], [30, 38, 24, 26, 18]],
  [['star', 'heart', 'gift', 'music', 'crown'], [1], [30, 24, 26, 18]],
  [[], [], []],
] as const)('the icons %j, without the spots %j, float in the sizes %j', (icons, skip, sizes) => {
  expect(floatingIconItems(icons, 'red', 200, skip).map(({ style }) => style.width)).toEqual(sizes);
});

test('a title fills its width, is read as one, and hops with whole emojis', async () => {
  wantLessMotion(true);
  // Room for 17 letters of 30 px, at the doubled text size of the tests' phone.
  await render(at(null, <WavyText text="Hello, Ana María! 🎈" maxWidth={2 * 312} />));
  // The name is the whole text, though the title is drawn in pieces. The balloon takes two UTF-16
  // units and must stay in one piece.
  const title = screen.getByRole('heading', { name: 'Hello, Ana María! 🎈' });
  expect(title.children).toHaveLength(2);
  expect(screen.getByText('🎈')).toBeOnTheScreen();
});
