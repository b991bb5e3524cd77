/*
 * Looks up how a screen is presented by the name of its route. A route without an entry comes up
 * as a modal, so a new screen needs one only to differ from that.
 */
import type { NativeStackNavigationOptions } from 'expo-router';

const FULL_SCREEN = { presentation: 'fullScreenModal' } as const;
const MODAL = { presentation: 'modal' } as const;

/** Screens that don't come up as a modal over the tabs. */
const PRESENTATIONS: Record<string, NativeStackNavigationOptions> = {
  '(tabs)': {},
  'invite/[code]': {},
  'invitar/[code]': {},
  'auth-callback': { animation: 'none' },
  'for/[baby]': { animation: 'none' },
  welcome: { animation: 'fade', gestureEnabled: false },
  photos: FULL_SCREEN,
  celebrate: { ...FULL_SCREEN, animation: 'fade' },
  'share-photo': { ...FULL_SCREEN, animation: 'fade' },
  'hello-baby': { ...FULL_SCREEN, animation: 'fade', gestureEnabled: false },
};

export function presentationOf(route: string): NativeStackNavigationOptions {
  // An entry of `{}` isn't nullish, so '(tabs)' adds no options and doesn't fall back to MODAL.
  return PRESENTATIONS[route] ?? MODAL;
}
