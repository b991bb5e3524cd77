import { Linking } from 'react-native';

/** Leaves an address to whichever app opens such. Without one nothing happens. */
export function openOutside(address: string): void {
  Linking.openURL(address).catch(() => undefined);
}
