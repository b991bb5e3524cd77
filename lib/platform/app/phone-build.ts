import { PermissionsAndroid, Platform } from 'react-native';

/** How a phone's maker names the phone. Empty elsewhere. */
export function phoneBuild(): { fingerprint: string; names: string } {
  if (Platform.OS !== 'android') return { fingerprint: '', names: '' };
  const { Fingerprint: fingerprint = '', Model, Brand, Manufacturer } = Platform.constants;
  return { fingerprint, names: [fingerprint, Model, Brand, Manufacturer].join(' ') };
}

/** The first version of Android in which users are asked. */
const ASKS_FROM = 33;

/** Whether the app may show notifications; undefined where nobody is asked. */
export async function notificationsAllowed(): Promise<boolean | undefined> {
  if (Platform.OS !== 'android' || Platform.Version < ASKS_FROM) return undefined;
  return PermissionsAndroid.check(PermissionsAndroid.PERMISSIONS.POST_NOTIFICATIONS);
}
