/*
 * Runs the hook against a test diary to check what happens to a draft when its card goes away, and
 * how twins share their answers.
 */
import { act, render, renderHook } from '@testing-library/react-native';

import type { ReactNode } from 'react';

import { InApp } from '@tests/in-app';
import { openDiary } from '@tests/open-diary';

import { readCapsule, saveCapsule } from './capsule';
import { type Capsule, useCapsule } from './use-capsule';

test('an answer that was typed is kept when the card is closed over it', async () => {
  const { db } = await openDiary();
  let capsule: Capsule | undefined;
  function Card() {
    capsule = useCapsule(['vera'], { kind: 'month', value: '3' }).capsule;
    return null;
  }
  const { rerender } = await render(<Card />, {
    wrapper: ({ children }) => <InApp db={db}>{children}</InApp>,
  });
  await act(async () => capsule?.setDraft('I was terrified '));
  // Rendering nothing unmounts the card, and the hook's cleanup then saves the draft, trimmed,
  // without a call to saveAnswer.
  await rerender(<></>);
  expect(await readCapsule('vera')).toEqual({ 3: 'I was terrified' });
});

test('twins have one capsule, whoever was chosen when an answer was given', async () => {
  const { db } = await openDiary();
  const wrapper = ({ children }: { children: ReactNode }) => <InApp db={db}>{children}</InApp>;
  // The twins' answers for month 2 differ, so the last check shows whose counts: the first id
  // given, here nora, wins where both have one.
  await saveCapsule('nora', 2, 'She smiles');
  await saveCapsule('leo', 2, 'He smiles');

  const month = await renderHook(() => useCapsule(['leo', 'nora'], { kind: 'month', value: '3' }), {
    wrapper,
  });
  await act(async () => month.result.current.capsule?.setDraft('They laugh'));
  await act(async () => month.result.current.capsule?.saveAnswer());
  const birthday = await renderHook(() => useCapsule(['nora', 'leo'], { kind: 'year', value: '1' }), {
    wrapper,
  });
  // Lets the reads that the hook began on mounting settle before its answers are looked at.
  await act(async () => undefined);
  expect(birthday.result.current.answers).toEqual({ 2: 'She smiles', 3: 'They laugh' });
});
