import { requireOptionalNativeModule } from 'expo';
import {
  type BackgroundTaskOptions,
  BackgroundTaskResult,
  registerTaskAsync,
  unregisterTaskAsync,
} from 'expo-background-task';
import { getDevicePushTokenAsync } from 'expo-notifications';
import { defineTask, getTaskOptionsAsync, isTaskRegisteredAsync } from 'expo-task-manager';
import { PermissionsAndroid, ToastAndroid } from 'react-native';
import notifications, {
  type AndroidBigTextStyle,
  AndroidDefaults,
  AndroidImportance,
  AndroidStyle,
  type Event,
  EventType,
  TriggerType,
} from 'react-native-notify-kit';

import { notificationsAllowed } from '@/platform/app/phone-build';
import { keyValueStore } from '@/platform/database/key-value-store';
import { routeOf } from '@/platform/links/app-url';
import { takeTurns } from '@/platform/runtime/take-turns';
import type { NotificationEvents, TimerNotification } from './timer-notification-types';

const TASK = 'TimerSync';
const START_TASK = 'TimerSyncAtPhoneStart';
const PRESSES = 'notifications.presses';
/** The app's plugin settings make it from a drawing. */
const ICON = 'notification_icon';

/** The app's own, from modules/phone-start: runs a task when the phone has started, which takes all notifications away. */
const phoneStart = requireOptionalNativeModule<{
  registerTask(name: string): Promise<void>;
  unregisterTask(name: string): Promise<void>;
}>('PhoneStart');

const listeners: { [Name in keyof NotificationEvents]: Set<NotificationEvents[Name]> } = {
  onAction: new Set(),
  onOpen: new Set(),
};
/** Where a tap leads that came before there was a screen to lead there. */
let waitingRoute: string | null = null;
/** For the list of presses, which is read before it is written. */
const inTurn = takeTurns();

/**
 * Android starts the program for every press when it doesn't run, so that the diary itself tells what a notification
 * says next: a template isn't needed.
 */
export const timerNotification: TimerNotification | null = {
  isAllowed: async () => (await notificationsAllowed()) ?? true,

  async askPermission() {
    const answer = await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.POST_NOTIFICATIONS);
    return answer === PermissionsAndroid.RESULTS.GRANTED;
  },

  openSettings: () => notifications.openNotificationSettings(),

  async show({ id, title, body, url, color, channelId, channelName, babyId, ...timer }) {
    const { countFrom, running, until, actions } = timer;
    // Without a sound. A lower importance would keep it off many locked screens.
    await notifications.createChannel({
      id: channelId,
      name: channelName,
      importance: AndroidImportance.DEFAULT,
      vibration: false,
      badge: false,
    });
    await notifications.displayNotification({
      id,
      title: asHtml(title),
      body: asHtml(body),
      data: {
        url,
        babyId,
        feedback: Object.fromEntries(actions.map(({ key, feedback }) => [key, feedback])),
      },
      android: {
        channelId,
        color,
        smallIcon: ICON,
        style: unfolding(body),
        // Android 7 has no channels, and would ring beside the baby who has just fallen asleep.
        defaults: [AndroidDefaults.LIGHTS],
        ongoing: true,
        onlyAlertOnce: true,
        autoCancel: false,
        showChronometer: running,
        timestamp: countFrom,
        timeoutAfter: until && Math.max(1, until - Date.now()),
        actions: actions.map(({ key, label }) => ({ title: label, pressAction: { id: key } })),
      },
    });
  },

  cancel: (id) => notifications.cancelDisplayedNotification(id),

  takePendingActions: () =>
    inTurn(async () => {
      const presses = await keyValueStore.get(PRESSES);
      if (presses) await keyValueStore.set(PRESSES, '');
      return presses || '[]';
    }),

  addListener(event, listener) {
    listeners[event].add(listener);
    if (waitingRoute) open(waitingRoute);
    return { remove: () => listeners[event].delete(listener) };
  },

  registerBackgroundTask(task) {
    for (const name of [TASK, START_TASK]) {
      defineTask(name, async () => {
        await task();
        return BackgroundTaskResult.Success;
      });
    }
    notifications.onForegroundEvent((event) => void handle(event));
    notifications.onBackgroundEvent(async (event) => {
      if (await handle(event)) await task();
    });
  },

  async setBackupSync(minutes) {
    const wanted = minutes !== null;
    if (wanted !== (await isTaskRegisteredAsync(START_TASK))) {
      await (wanted ? phoneStart?.registerTask(START_TASK) : phoneStart?.unregisterTask(START_TASK));
    }
    if (await isTaskRegisteredAsync(TASK)) {
      const options = await getTaskOptionsAsync<BackgroundTaskOptions>(TASK);
      if (options?.minimumInterval === minutes) return;
      await unregisterTaskAsync(TASK);
    }
    if (wanted) await registerTaskAsync(TASK, { minimumInterval: minutes });
  },

  async schedule({ id, at, title, body, url, color, channelId, channelName }) {
    await notifications.createChannel({
      id: channelId,
      name: channelName,
      importance: AndroidImportance.HIGH,
      sound: 'default',
    });
    await notifications.createTriggerNotification(
      {
        id,
        title: asHtml(title),
        body: asHtml(body),
        data: { url },
        android: { channelId, color, smallIcon: ICON, style: unfolding(body) },
      },
      { type: TriggerType.TIMESTAMP, timestamp: at },
    );
  },

  cancelScheduled: (id) => notifications.cancelTriggerNotification(id),

  async getPushToken() {
    try {
      return (await getDevicePushTokenAsync()).data;
    } catch {
      return null;
    }
  },

  opensUpdateLink: false,
};

/** Gives whether a button was pressed. */
async function handle({ type, detail: { notification, pressAction } }: Event): Promise<boolean> {
  const at = Date.now();
  const { url, babyId, feedback } = notification?.data ?? {};
  if (type === EventType.PRESS && typeof url === 'string') open(routeOf(url));
  if (type !== EventType.ACTION_PRESS || !pressAction) return false;

  const { id: action } = pressAction;
  await inTurn(async () => {
    const presses = JSON.parse((await keyValueStore.get(PRESSES)) || '[]');
    await keyValueStore.set(PRESSES, JSON.stringify([...presses, { action, at, babyId }]));
  });
  const noted = Object.entries(feedback ?? {}).find(([key]) => key === action);
  if (noted) ToastAndroid.show(noted[1], ToastAndroid.SHORT);
  for (const listener of [...listeners.onAction]) listener();
  return true;
}

function open(route: string): void {
  waitingRoute = listeners.onOpen.size > 0 ? null : route;
  for (const listener of [...listeners.onOpen]) listener(route);
}

/** Up to Android 11 any other text ends with its first line. */
function unfolding(body: string): AndroidBigTextStyle {
  return { type: AndroidStyle.BIGTEXT, text: asHtml(body) };
}

/** The library takes texts for HTML. */
function asHtml(text: string): string {
  return text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');
}
