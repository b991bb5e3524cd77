/*
 * Listens to the keyboard, measures how far it reaches over this view and gives that back as
 * bottom padding, so the children are laid out in what is left.
 */
import { type ComponentRef, type ReactNode, useEffect, useRef, useState } from 'react';
import { Keyboard, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface KeyboardAvoidProps {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Fills its parent and keeps what is inside above the keyboard. */
export function KeyboardAvoid({ children, style }: KeyboardAvoidProps) {
  const view = useRef<ComponentRef<typeof View>>(null);
  // The overlap, not the keyboard's height: a view that ends at 800 under a keyboard that starts
  // at 500 gets 300. One that ends above the keyboard would come out negative and gets 0.
  const [covered, setCovered] = useState(0);

  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', ({ endCoordinates: keyboard }) => {
        if (keyboard.height <= 0) return;
        view.current?.measureInWindow((_x, y, _width, height) =>
          setCovered(Math.max(0, Math.round(y + height - keyboard.screenY))),
        );
      }),
      Keyboard.addListener('keyboardDidHide', () => setCovered(0)),
    ];
    return () => listeners.forEach((listener) => listener.remove());
  }, []);

  // The padding comes last, so it replaces a `paddingBottom` from `style`, even while it is 0.
  return (
    <View ref={view} style={[styles.fill, style, { paddingBottom: covered }]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
});
