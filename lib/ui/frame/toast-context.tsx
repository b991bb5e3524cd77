import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { LiveView } from '@/platform/screen/live-view';
import { timeToAct } from '@/platform/screen/time-to-act';
import { TOAST_TIME } from '@/platform/screen/toast-time';
import { useTheme } from '../theme/theme-context';
import { KeyboardAvoid } from './keyboard-avoid';
import { type ToastAction, UndoToast, type UndoToastProps } from './undo-toast';
import { useScreenFocused } from './use-screen-focused';

export interface ToastContext {
  /** Shows a translated message for five seconds, or as long as the phone's settings ask for, in place of the one before. Either button also hides it. */
  showToast(message: string, onUndo?: () => void, action?: ToastAction): void;
  /** Runs a task. One that fails is told of with this text, if there is any, until the next one succeeds. */
  tryTo(task: () => unknown, failureText: (error: unknown) => string | null): Promise<void>;
  /** Lifts toasts above a bar at the bottom of the screen; gives the way to lower them again. */
  setBottomObstacle(height: number): () => void;
}

/** Each has a number of its own, so that the same words again are read out again. */
interface Toast extends UndoToastProps {
  number: number;
}

interface Obstacle {
  height: number;
}

const Context = createContext<ToastContext | null>(null);

/** The one place of the app where toasts appear, above everything inside. */
export function ToastProvider({ children }: { children: ReactNode }) {
  const [time, setTime] = useState(TOAST_TIME);
  const [toast, setToast] = useState<Toast | null>(null);
  const [obstacle, setObstacle] = useState<Obstacle | null>(null);

  // The same for as long as the app runs: effects and screens that hold it don't run again when a toast comes or goes.
  const [context] = useState<ToastContext>(() => {
    let failure: Toast | null = null;
    let shown = 0;
    return {
      showToast: (message, onUndo, action) => setToast({ message, onUndo, action, number: ++shown }),
      async tryTo(task, failureText) {
        const before = failure;
        try {
          await task();
          setToast((current) => (current === before ? null : current));
        } catch (error) {
          const message = failureText(error);
          if (message) setToast((failure = { message, number: ++shown }));
        }
      },
      setBottomObstacle: (height) => {
        const own = { height };
        setObstacle(own);
        // The next screen may have set its own already.
        return () => setObstacle((current) => (current === own ? null : current));
      },
    };
  });

  useEffect(() => {
    if (!toast) return;
    void timeToAct(TOAST_TIME).then(setTime);
    const timer = setTimeout(() => setToast(null), time);
    return () => clearTimeout(timer);
  }, [toast, time]);

  /** Hidden first, so that a toast which `run` shows stays. */
  const hideAnd = (run: () => void) => () => {
    setToast(null);
    run();
  };

  return (
    <Context value={context}>
      {children}
      <KeyboardAvoid style={styles.layer}>
        {/* There before the first toast: what only comes with its text may not be read out. */}
        <LiveView style={styles.place}>
          {toast && (
            <AboveObstacle key={toast.number} obstacle={obstacle}>
              <UndoToast
                message={toast.message}
                onUndo={toast.onUndo && hideAnd(toast.onUndo)}
                action={toast.action && { ...toast.action, onPress: hideAnd(toast.action.onPress) }}
              />
            </AboveObstacle>
          )}
        </LiveView>
      </KeyboardAvoid>
    </Context>
  );
}

function AboveObstacle({ obstacle, children }: { obstacle: Obstacle | null; children: ReactNode }) {
  const { space } = useTheme();
  const insets = useSafeAreaInsets();
  const place = {
    marginHorizontal: space.md,
    marginBottom: (obstacle?.height ?? insets.bottom) + space.sm,
  };
  return <View style={[styles.place, place]}>{children}</View>;
}

export function useToast(): ToastContext {
  const context = useContext(Context);
  if (!context) throw new Error('useToast debe usarse dentro de <ToastProvider>');
  return context;
}

/** Keeps toasts above a bar of this height at the bottom, while the screen has focus. */
export function useToastObstacle(height: number): void {
  const { setBottomObstacle } = useToast();
  const focused = useScreenFocused();

  useEffect(() => {
    if (focused) return setBottomObstacle(height);
  }, [focused, height, setBottomObstacle]);
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end', pointerEvents: 'box-none' },
  place: { pointerEvents: 'box-none' },
});
