import { openBrowserAsync } from 'expo-web-browser';

/** Shows a page of the web over the app. Where there is no browser, nothing happens. */
export function openPage(address: string): void {
  openBrowserAsync(address).catch(() => undefined);
}
