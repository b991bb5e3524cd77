import { Linking } from 'react-native';

/** Leaves an address to whichever app opens such, and tells whether there was one. A browser can't know, and says yes. */
export async function openOutside(address: string): Promise<boolean> {
  try {
    await Linking.openURL(address);
    return true;
  } catch {
    return false;
  }
}
