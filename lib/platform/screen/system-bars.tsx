import { requireOptionalNativeModule } from 'expo';
import { StatusBar } from 'expo-status-bar';
import { useEffect, useId } from 'react';

type Style = 'light' | 'dark';

/** Of expo-navigation-bar, which comes with the phone's build; none in a browser. */
const buttons = requireOptionalNativeModule<{ setStyle(style: Style): Promise<void> }>('ExpoNavigationBar');

/** By whoever asks, in the order in which they came. */
const wanted = new Map<string, Style>();

/**
 * Whether the phone draws the signs above the app, and its buttons below, light or dark. By itself it goes by its own
 * appearance, which is often not the app's. The screen that was opened last holds.
 */
export function SystemBars({ style }: { style: Style }) {
  const id = useId();

  useEffect(() => {
    wanted.set(id, style);
    showButtons();
  }, [id, style]);

  useEffect(
    () => () => {
      wanted.delete(id);
      showButtons();
    },
    [id],
  );

  return <StatusBar style={style} />;
}

function showButtons() {
  const style = [...wanted.values()].at(-1);
  if (style) buttons?.setStyle(style).catch(() => undefined);
}
