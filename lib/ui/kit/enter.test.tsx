/*
 * Checks how Enter looks at fixed moments, with MotionClock supplying the time in place of a
 * running animation. It renders before the delay is over, then again half way through, and finally
 * reports that reduced motion is wanted, which must bring the content to its end state at once.
 */
import { act, render, screen } from '@testing-library/react-native';
import { AccessibilityInfo, Text } from 'react-native';

import { Enter } from './enter';
import { MotionClock } from './motion-clock';

const show = (time: number | null) => (
  <MotionClock value={time}>
    <Enter delay={200}>
      <Text>Hello</Text>
    </Enter>
  </MotionClock>
);

/**
 * The parent of the text is the animated view, which carries the opacity and the transform.
 */
const look = () => screen.getByText('Hello').parent;

test('stands at the time of the clock, and at its end once less motion is wanted', async () => {
  // Collects what the code registers for the accessibility setting, so that the test can switch
  // reduced motion on in the middle of the entrance.
  const listeners: ((reduced: boolean) => void)[] = [];
  jest.spyOn(AccessibilityInfo, 'isReduceMotionEnabled').mockResolvedValue(false);
  jest.spyOn(AccessibilityInfo, 'addEventListener').mockImplementation((_, listener) => {
    listeners.push(listener as (reduced: boolean) => void);
    return { remove: () => undefined } as ReturnType<typeof AccessibilityInfo.addEventListener>;
  });

  // At 100 the delay of 200 has not passed, so the content is invisible and still the whole
  // default distance of 12 too low.
  await render(show(100));
  expect(look()).toHaveStyle({ opacity: 0, transform: [{ translateY: 12 }, { scale: 1 }] });
  await screen.rerender(show(330));
  // 330 is 130 past the delay, half of the default duration of 260. The easing is cubic: 1 - 0.5
  // ** 3 = 0.875.
  expect(look()).toHaveStyle({ opacity: 0.875 });
  await act(() => listeners.forEach((listener) => listener(true)));
  expect(look()).toHaveStyle({ opacity: 1 });
});
