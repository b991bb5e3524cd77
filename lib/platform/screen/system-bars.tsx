import { StatusBar } from 'expo-status-bar';

/**
 * Whether the phone draws its own bars' signs and buttons light or dark. By itself it goes by the phone's appearance,
 * which is often not the app's. Of several on a screen the innermost holds.
 */
export function SystemBars({ style }: { style: 'light' | 'dark' }) {
  return <StatusBar style={style} />;
}
