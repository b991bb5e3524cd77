/*
 * Checks what makes Android's screen reader speak: the live region that Text passes on, and the
 * props of a LiveView that has no children yet.
 */
import { render, screen } from '@testing-library/react-native';

import { LiveView } from './live-view';
import { Text } from './text';

test.each([
  { it: 'a text that changes', given: { 'aria-live': 'polite' }, tells: 'polite' },
  { it: 'an alert', given: { role: 'alert' }, tells: 'assertive' },
] as const)('Android is told by its own property to read out $it', async ({ given, tells }) => {
  await render(<Text {...given}>Saved</Text>);
  // The alert gives no `aria-live`: its role alone has to lead to `assertive`.
  expect(screen.getByText('Saved').props.accessibilityLiveRegion).toBe(tells);
});

test.each([
  [undefined, 'polite'],
  ['alert', 'assertive'],
] as const)('a live view with the role %s is there before it draws anything', async (role, tells) => {
  await render(<LiveView role={role} />);
  // Without `collapsable: false` Android could drop the empty view.
  expect(screen.root?.props).toMatchObject({ 'aria-live': tells, collapsable: false });
});
