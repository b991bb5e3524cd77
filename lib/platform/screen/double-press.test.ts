import type { GestureResponderEvent } from 'react-native';

import { answerOnce, DOUBLE_PRESS, hearPress } from './double-press';

jest.useFakeTimers();

/** What is pressed, where, and how many milliseconds after the press before. */
type Press = [button: string, y: number, wait: number];

/** Each button is written as it answers. A small one answers a double press once. */
function answersTo(presses: Press[]): string {
  let answers = '';
  jest.runAllTimers();
  for (const [button, y, wait] of presses) {
    jest.advanceTimersByTime(wait);
    const answer = () => void (answers += button);
    const event = { nativeEvent: { pageX: y && 180, pageY: y } } as GestureResponderEvent;
    hearPress(button, event, button < 'a' ? answer : () => answerOnce(answer));
  }
  return answers;
}

const PACE = DOUBLE_PRESS - 50;

test.each<[string, Press[], string]>([
  ['what comes up under a double press doesn’t answer', [['A', 600, 0], ['B', 606, 150]], 'A'], // prettier-ignore
  ['a press in its own time does', [['A', 600, 0], ['B', 600, DOUBLE_PRESS]], 'AB'], // prettier-ignore
  ['nor does a third press reach it', [['A', 600, 0], ['A', 600, 250], ['B', 600, 250]], 'AA'], // prettier-ignore
  ['two rows are ticked close to their common edge', [['A', 610, 0], ['B', 632, 250]], 'AB'], // prettier-ignore
  ['rows that move up are deleted in a quick rhythm', [['A', 600, 0], ['B', 600, PACE], ['B', 600, PACE]], 'AB'], // prettier-ignore
  ['a stepper counts every press', [['A', 600, 0], ['A', 600, 100], ['A', 600, 100]], 'AAA'], // prettier-ignore
  ['a toggle stays as the first of two has set it', [['a', 600, 0], ['a', 600, 250]], 'a'], // prettier-ignore
  ['keys press at no place', [['A', 0, 0], ['B', 0, 50], ['b', 0, 50], ['b', 0, 50]], 'ABb'], // prettier-ignore
])('%s', (_, presses, answers) => expect(answersTo(presses)).toBe(answers));
