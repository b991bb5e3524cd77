import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { DOUBLE_PRESS } from './double-press';

interface PressShieldProps {
  change: string | number;
  /** That it has come up is a change too. */
  fromStart?: boolean;
}

/** Covers everything below it for a moment after each change: a double press was meant for what stood there before. */
export function PressShield({ change, fromStart = false }: PressShieldProps) {
  const [settled, setSettled] = useState(fromStart ? null : change);

  useEffect(() => {
    const timer = setTimeout(() => setSettled(change), DOUBLE_PRESS);
    return () => clearTimeout(timer);
  }, [change]);

  // Android leaves out views that show nothing, unless they are told to stay.
  return change === settled ? null : <View collapsable={false} style={StyleSheet.absoluteFill} />;
}
