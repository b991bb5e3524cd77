import { usePathname, useSegments } from 'expo-router';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { DOUBLE_PRESS } from '@/ui/kit/double-press';

/**
 * Covers every screen that has just come up, for a moment: the second half of a double press was meant for the one
 * before. Tabs change without it.
 */
export function PressShield() {
  const [group] = useSegments();
  const path = usePathname();
  const screen = group === '(tabs)' ? group : path;
  const [settled, setSettled] = useState(screen);

  useEffect(() => {
    const timer = setTimeout(() => setSettled(screen), DOUBLE_PRESS);
    return () => clearTimeout(timer);
  }, [screen]);

  // Android leaves out views that show nothing, unless they are told to stay.
  return screen === settled ? null : <View collapsable={false} style={StyleSheet.absoluteFill} />;
}
