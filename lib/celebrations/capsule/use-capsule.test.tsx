import { act, render } from '@testing-library/react-native';

import { InApp } from '@tests/in-app';
import { openDiary } from '@tests/open-diary';

import { readCapsule } from './capsule';
import { type Capsule, useCapsule } from './use-capsule';

test('an answer that was typed is kept when the card is closed over it', async () => {
  const { db } = await openDiary();
  let capsule: Capsule | undefined;
  function Card() {
    capsule = useCapsule('vera', { kind: 'month', value: '3' }).capsule;
    return null;
  }
  const { rerender } = await render(<Card />, {
    wrapper: ({ children }) => <InApp db={db}>{children}</InApp>,
  });
  await act(async () => capsule?.setDraft('I was terrified '));
  await rerender(<></>);
  expect(await readCapsule('vera')).toEqual({ 3: 'I was terrified' });
});
