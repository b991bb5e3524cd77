/*
 * Reads the read-only flag, hands it to the fields through `FieldLock` and marks the wrapper as
 * disabled. The same tree is drawn either way, so a change of the flag doesn't remount the fields
 * or lose their state.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useData } from '@/data/diary/data-context';

import { FieldLock } from '../form/field-lock';

interface ReadOnlyLockProps {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Fields that can't be changed while the diary can only be read. */
export function ReadOnlyLock({ children, style }: ReadOnlyLockProps) {
  const { readOnly } = useData();
  return (
    <FieldLock value={readOnly}>
      <View aria-disabled={readOnly} style={[style, readOnly && styles.locked]}>
        {children}
      </View>
    </FieldLock>
  );
}

/**
 * Stops touches for everything inside, including children that don't ask for the lock.
 */
const styles = StyleSheet.create({
  locked: { pointerEvents: 'none' },
});
