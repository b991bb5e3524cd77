import { AppRegistry, ToastAndroid } from 'react-native';
import { AndroidStyle, EventType } from 'react-native-notify-kit';

import { appUrl } from '@/platform/links/app-url';
import { timerNotification } from './timer-notification';

/** Only the phone's end of the library is replaced: what the app hands over passes the library's own checks. */
const mockPhone = {
  getConstants: () => ({ ANDROID_API_LEVEL: 35 }),
  addListener: jest.fn(),
  removeListeners: jest.fn(),
  createChannel: jest.fn(async () => undefined),
  displayNotification: jest.fn(async (_notification: object) => undefined),
  createTriggerNotification: jest.fn(async (_notification: object) => undefined),
};

jest.mock('react-native/Libraries/Components/ToastAndroid/ToastAndroid', () => ({
  default: { show: jest.fn(), SHORT: 0 },
}));
/** The tasks that Android starts by itself, with their options. */
const mockTasks = new Map<string, object>();

// Shares `mockTasks` with the task manager's mock below, so that what is registered here is found
// there.
jest.mock('expo-background-task', () => ({
  // As in the library: one that is registered keeps its options.
  registerTaskAsync: async (name: string, options: object) =>
    void (mockTasks.has(name) || mockTasks.set(name, options)),
  unregisterTaskAsync: async (name: string) => void mockTasks.delete(name),
}));
jest.mock('expo-notifications', () => ({}));
jest.mock('expo-task-manager', () => ({
  defineTask: jest.fn(),
  getTaskOptionsAsync: async (name: string) => mockTasks.get(name),
  isTaskRegisteredAsync: async (name: string) => mockTasks.has(name),
}));
// The lookup and the spy go in before the library is loaded, so that nothing it looks up or
// registers while loading slips past them. Modules of other names still come from the real lookup.
jest.mock('react-native-notify-kit', () => {
  const { AppRegistry, TurboModuleRegistry } = jest.requireActual('react-native');
  const { getEnforcing } = TurboModuleRegistry;
  jest.spyOn(AppRegistry, 'registerHeadlessTask');
  TurboModuleRegistry.getEnforcing = (name: string) =>
    name === 'NotifeeApiModule' ? mockPhone : getEnforcing(name);
  return jest.requireActual('react-native-notify-kit');
});

/** Shows a sleep, and gives the way in which Android tells a closed app what was done to it. */
async function showSleep(task: () => Promise<void>) {
  timerNotification?.registerBackgroundTask?.(task);
  await timerNotification?.show({
    id: 'running-sleep',
    channelId: 'timers',
    channelName: 'Timers',
    babyId: 'vera',
    title: 'Vera <3 is sleeping',
    body: 'Since 8:00 PM',
    url: appUrl('/entry/sleep?id=1'),
    color: '#BFE0E6',
    countFrom: Date.now(),
    running: true,
    until: Date.now() + 3_600_000,
    actions: [{ key: 'waking', label: '+1 waking', feedback: 'Noted' }],
  });
  // The notification as the library passed it on, after its checks, and not as the app wrote it.
  const [notification] = mockPhone.displayNotification.mock.lastCall!;
  const [, headlessTask] = jest.mocked(AppRegistry.registerHeadlessTask).mock.lastCall!;
  return {
    notification,
    // The same notification goes back as the event's detail, because its `data` is where the
    // handler finds the address, the baby and the feedback.
    tell: (type: EventType, id: string) =>
      headlessTask()({ type, detail: { notification, pressAction: { id } } }),
  };
}

test('presses wait with their baby and their time, and start the task of a closed app', async () => {
  const task = jest.fn(async () => undefined);
  const { notification, tell } = await showSleep(task);
  // `timeoutAfter` is a span, not a moment: an hour ahead gives about 3,600,000, and the precision
  // of -4 allows a difference of just under 5,000 ms.
  expect(notification).toMatchObject({
    title: 'Vera &lt;3 is sleeping',
    android: { timeoutAfter: expect.closeTo(3_600_000, -4), style: { text: 'Since 8:00 PM' } },
  });

  // A delivery is no press, so the handler gives false and the task isn't started.
  await tell(EventType.DELIVERED, 'default');
  expect(task).not.toHaveBeenCalled();

  // Both at once, because a press reads the stored list before writing it back: unless they took
  // turns, both could read an empty list and one press would be lost.
  await Promise.all([tell(EventType.ACTION_PRESS, 'waking'), tell(EventType.ACTION_PRESS, 'waking')]);
  expect(task).toHaveBeenCalled();
  expect(ToastAndroid.show).toHaveBeenCalledWith('Noted', ToastAndroid.SHORT);
  const press = { action: 'waking', babyId: 'vera', at: expect.closeTo(Date.now(), -4) };
  expect(JSON.parse(await timerNotification!.takePendingActions())).toEqual([press, press]);
  // Taking the presses has emptied the list, so that none is counted twice.
  expect(await timerNotification?.takePendingActions()).toBe('[]');
});

test('a reminder of two sentences unfolds', async () => {
  const body = 'The last dose was at 8:00 PM. Follow <what> your pediatrician says.';
  const look = { color: '#BFE0E6', channelId: 'reminders', channelName: 'Reminders' };
  const at = Date.now() + 60_000;
  await timerNotification?.schedule({ id: 'dose', at, title: 'Paracetamol', body, url: appUrl(), ...look });
  // `<what>` has to arrive as `&lt;what>`: the closing bracket stays as it is.
  expect(mockPhone.createTriggerNotification.mock.lastCall?.[0]).toMatchObject({
    android: { style: { type: AndroidStyle.BIGTEXT, text: body.replace('<', '&lt;') } },
  });
});

test('a tap that opens the app leads to its screen once there are screens', async () => {
  const { tell } = await showSleep(async () => undefined);
  await tell(EventType.PRESS, 'default');
  const open = jest.fn();
  // Nobody listens for `onOpen` yet, so the route waits. A listener for another event must not use
  // it up; the first one for `onOpen` receives and clears it, and the second gets nothing, which
  // makes one call in all.
  timerNotification?.addListener('onAction', jest.fn());
  timerNotification?.addListener('onOpen', open).remove();
  timerNotification?.addListener('onOpen', open).remove();
  expect(open.mock.calls).toEqual([['/entry/sleep?id=1']]);
});

test('the background task runs as often as was asked for last', async () => {
  // From 360 to 15 the old task has to be unregistered first, since registering a known name
  // changes nothing. The repeated 15 leaves the task as it is, and the last 360 shows that the
  // interval can grow again.
  for (const minimumInterval of [360, 15, 15, 360]) {
    await timerNotification?.setBackupSync?.(minimumInterval);
    expect([...mockTasks.values()]).toEqual([{ minimumInterval }]);
  }
  // Null equals no stored interval, so the task is unregistered and none takes its place.
  await timerNotification?.setBackupSync?.(null);
  expect([...mockTasks.values()]).toEqual([]);
});
