import { Linking } from 'react-native';
import notifications from 'react-native-notify-kit';

/** Whether the phone holds back what the app does in the background. */
export async function isBatteryOptimized(): Promise<boolean> {
  return notifications.isBatteryOptimizationEnabled().catch(() => false);
}

/** The app's own page in the phone's settings. */
export function openPhoneSettings(): void {
  Linking.openSettings().catch(() => undefined);
}
