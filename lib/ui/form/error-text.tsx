/*
 * Shows an error and reports its view to the nearest watcher for as long as it is mounted.
 */
import { createContext, useContext, useEffect, useRef } from 'react';
import { type StyleProp, View, type ViewInstance, type ViewStyle } from 'react-native';

import { AppText } from '../kit/app-text';
import { useTheme } from '../theme/theme-context';

interface Watcher {
  /** Is told of every error that is shown inside, and gives what to call when it goes. */
  watchError(error: ViewInstance): () => void;
  leadToError(among: readonly ViewInstance[]): Promise<void>;
}

/**
 * Null without a provider: errors then show just the same, and nobody is told.
 */
export const ErrorWatcher = createContext<Watcher | null>(null);

interface ErrorTextProps {
  children: string;
  style?: StyleProp<ViewStyle>;
}

export function ErrorText({ children, style }: ErrorTextProps) {
  const { colors } = useTheme();
  // Taken off its object, so it is called without a this. A provider that passes a new function
  // each time makes every error sign off and on again.
  const watchError = useContext(ErrorWatcher)?.watchError;
  const view = useRef<ViewInstance>(null);

  useEffect(() => {
    if (view.current) return watchError?.(view.current);
  }, [watchError]);

  return (
    <View ref={view} style={style}>
      <AppText variant="caption" color={colors.danger} aria-live="polite">
        {children}
      </AppText>
    </View>
  );
}
