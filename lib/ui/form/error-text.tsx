import { createContext, useContext, useEffect, useRef } from 'react';
import { type StyleProp, View, type ViewInstance, type ViewStyle } from 'react-native';

import { AppText } from '../kit/app-text';
import { useTheme } from '../theme/theme-context';

/** Is told of every error that is shown inside, and gives what to call when it goes. */
export const ErrorWatcher = createContext<((error: ViewInstance) => () => void) | null>(null);

interface ErrorTextProps {
  children: string;
  style?: StyleProp<ViewStyle>;
}

export function ErrorText({ children, style }: ErrorTextProps) {
  const { colors } = useTheme();
  const watch = useContext(ErrorWatcher);
  const view = useRef<ViewInstance>(null);

  useEffect(() => {
    if (view.current) return watch?.(view.current);
  }, [watch]);

  return (
    <View ref={view} style={style}>
      <AppText variant="caption" color={colors.danger} aria-live="polite">
        {children}
      </AppText>
    </View>
  );
}
