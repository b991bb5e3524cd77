/*
 * Hands FactText a made-up layout of two lines and checks which dots turn transparent.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';

import { FactText } from './fact-text';

test('only the dots at the ends of lines are out of sight', async () => {
  await render(<FactText>{'8.1 kg\u00a0· P66\u00a0· 68.4 cm\u00a0· P62'}</FactText>);
  // The first line holds two dots and ends with the second, so only place 2 is hidden; the third
  // stands within its line.
  const lines = [{ text: '8.1 kg\u00a0· P66\u00a0· ' }, { text: '68.4 cm\u00a0· P62' }];
  await fireEvent(screen.getByText(/kg/), 'textLayout', { nativeEvent: { lines } });

  const colors = screen.getAllByText('·').map(({ props }) => StyleSheet.flatten(props.style)?.color);
  expect(colors).toEqual([undefined, 'transparent', undefined]);
});
