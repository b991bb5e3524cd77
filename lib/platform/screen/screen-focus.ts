import { NavigationContext } from 'expo-router/react-navigation';
import { useContext } from 'react';

export interface ScreenFocus {
  isFocused(): boolean;
  /**
   * Tells `listener` whenever the screen gains or loses focus; gives the way to stop that. The first screen of a group
   * is told before `isFocused` knows.
   */
  subscribe(listener: (focused: boolean) => void): () => void;
}

const ALWAYS_FOCUSED: ScreenFocus = { isFocused: () => true, subscribe: () => () => undefined };

/** One for each screen: a new one at each drawing would have every effect that listens begin anew. */
const focuses = new WeakMap<object, ScreenFocus>();

/** The focus of the navigation screen that the component is drawn in; outside of any, always focused. */
export function useScreenFocus(): ScreenFocus {
  const navigation = useContext(NavigationContext);
  if (!navigation) return ALWAYS_FOCUSED;
  const known = focuses.get(navigation);
  if (known) return known;
  const focus: ScreenFocus = {
    isFocused: () => navigation.isFocused(),
    subscribe: (listener) => {
      const stops = [
        navigation.addListener('focus', () => listener(true)),
        navigation.addListener('blur', () => listener(false)),
      ];
      return () => stops.forEach((stop) => stop());
    },
  };
  focuses.set(navigation, focus);
  return focus;
}
