/*
 * Breaks a mocked channel again and again under fake timers and measures how long each reopening
 * takes.
 */
import { openFamilyChannel } from './family-channel';

test('a broken channel is opened again, ever more slowly until it holds, and never once it was closed', async () => {
  jest.useFakeTimers();
  // One status callback for each channel opened, the newest last.
  const reports: ((status: string) => void)[] = [];
  const client = {
    realtime: { async setAuth() {} },
    channel: () => ({ on() {}, subscribe: (report: (status: string) => void) => reports.push(report) }),
    // As the real one: removing is reported too.
    removeChannel: async () => reports.at(-1)?.('CLOSED'),
  };
  const listener = { onOpen: jest.fn(), onLost() {}, onDiaryChange() {}, onMembersChange() {} };
  const close = openFamilyChannel(client as never, 'us', listener);

  async function secondsUntilReopened() {
    const broken = Date.now();
    reports.at(-1)?.('CHANNEL_ERROR');
    await jest.runAllTimersAsync();
    return (Date.now() - broken) / 1000;
  }

  await jest.runAllTimersAsync();
  // The wait doubles from 1 second; the sixth would be 32 and is capped at 30.
  for (const seconds of [1, 2, 4, 8, 16, 30, 30]) expect(await secondsUntilReopened()).toBe(seconds);
  // A channel already replaced is ignored; only the newest one's success counts and resets the
  // wait.
  reports[0]?.('SUBSCRIBED');
  reports.at(-1)?.('SUBSCRIBED');
  expect(listener.onOpen).toHaveBeenCalledTimes(1);
  expect(await secondsUntilReopened()).toBe(1);

  reports.at(-1)?.('TIMED_OUT');
  close();
  await jest.runAllTimersAsync();
  // The first channel, seven reopenings and one after the reset make 9; closing cancelled the
  // tenth.
  expect(reports).toHaveLength(9);
});
