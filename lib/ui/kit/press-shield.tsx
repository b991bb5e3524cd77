import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { DOUBLE_PRESS } from './double-press';

/** Covers everything below it for a moment after each change: a double press was meant for what stood there before. */
export function PressShield({ change }: { change: string | number }) {
  const [settled, setSettled] = useState(change);

  useEffect(() => {
    const timer = setTimeout(() => setSettled(change), DOUBLE_PRESS);
    return () => clearTimeout(timer);
  }, [change]);

  // Android leaves out views that show nothing, unless they are told to stay.
  return change === settled ? null : <View collapsable={false} style={StyleSheet.absoluteFill} />;
}
