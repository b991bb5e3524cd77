import { AndroidConfig, type ConfigPlugin, withAndroidManifest } from 'expo/config-plugins';

const { ensureToolsAvailable, getMainApplicationOrThrow } = AndroidConfig.Manifest;

const RECEIVER = 'app.notifee.core.NotificationReceiverActivity';

/**
 * The notifications' library opens the activity that takes their presses to every app on the phone. Closed, it still
 * gets the presses: Android delivers them in the name of this app.
 */
const withClosedNotifications: ConfigPlugin = (config) =>
  withAndroidManifest(config, (config) => {
    ensureToolsAvailable(config.modResults);
    const application = getMainApplicationOrThrow(config.modResults);
    const others = application.activity?.filter(({ $ }) => $['android:name'] !== RECEIVER) ?? [];
    application.activity = [
      ...others,
      { $: { 'android:name': RECEIVER, 'android:exported': 'false', 'tools:replace': 'android:exported' } },
    ];
    return config;
  });

export default withClosedNotifications;
