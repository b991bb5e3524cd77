/*
 * Drives the slider's responder events by hand and checks the fractions it reports.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { ThemeProvider } from '../theme/theme-context';
import { SizeSlider } from './size-slider';

/**
 * Where the area starts on the page. The grab gives it away as `pageX` minus `locationX`: 164 -
 * 114 = 50.
 */
const LEFT = 50;
/** 200 to go for a knob of 28. */
const WIDTH = 228;

test('the knob follows a finger that drifts off the track, or over its ends', async () => {
  const onChange = jest.fn();
  await render(<SizeSlider label="Volume" value={0} color="#000000" onChange={onChange} />, {
    wrapper: ThemeProvider,
  });
  const [area] = screen.getByRole('slider').queryAll(({ props }) => 'onResponderGrant' in props);
  if (!area) throw new Error('There is nothing to drag');
  await fireEvent(area, 'layout', { nativeEvent: { layout: { width: WIDTH } } });
  // Half a knob is taken off first: (114 - 14) / 200 = 0.5.
  await fireEvent(area, 'responderGrant', { nativeEvent: { pageX: LEFT + 114, locationX: 114 } });
  // Android measures `locationX` within whatever is under the finger by then.
  for (const x of [164, WIDTH + 12, -12]) {
    await fireEvent(area, 'responderMove', { nativeEvent: { pageX: LEFT + x, locationX: 4 } });
  }
  // 164 gives 150 / 200 = 0.75; 240 and -12 land outside and are clamped to 1 and 0.
  expect(onChange.mock.calls.flat()).toEqual([0.5, 0.75, 1, 0]);
});
