import { Linking } from 'react-native';

/** Leaves an address to whichever app opens such, and tells whether there was one. A browser can't know, and says yes. */
export function openOutside(address: string): Promise<boolean> {
  return Linking.openURL(address).then(
    () => true,
    () => false,
  );
}
