import { type ReactNode, useEffect, useState } from 'react';
import {
  Animated,
  Easing,
  KeyboardAvoidingView,
  Modal,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useTranslation } from '@/i18n/i18n';
import { BrowserBack } from '@/platform/screen/browser-back';
import { NATIVE_DRIVER } from '@/platform/screen/native-driver';
import { Pressable } from '@/platform/screen/pressable';
import { PressesThrough } from '@/platform/screen/presses-through';

import { useAnimatedValue } from '../kit/use-animated-value';
import { useTheme } from '../theme/theme-context';
import { ErrorWatcher } from './error-text';

interface BottomSheetProps {
  visible: boolean;
  /** The user asks to close it. It stays until `visible` is off. */
  onClose: () => void;
  /** What it is about, for screen readers. */
  label?: string;
  /** Tells that from anything else, where its label can change: a sheet about something else begins anew. */
  about?: string;
  /** Drawn until the sheet has slid out, and created anew the next time. */
  children?: ReactNode;
}

const SLIDE_IN = { toValue: 1, duration: 260, easing: Easing.out(Easing.cubic) };
const SLIDE_OUT = { toValue: 0, duration: 180, easing: Easing.in(Easing.cubic) };

/**
 * A panel that slides up over the dimmed screen. It never grows beyond the window: a scroll area inside gives way
 * first, also to the keyboard.
 */
export function BottomSheet({ visible, onClose, label, about = label, children }: BottomSheetProps) {
  const { colors, radius, space, shadow } = useTheme();
  const { t } = useTranslation();
  const insets = useSafeAreaInsets();
  const window = useWindowDimensions();
  const progress = useAnimatedValue(0);
  const [mounted, setMounted] = useState(visible);
  const [shown, setShown] = useState({ visible, about, openings: 0 });
  const [measuredHeight, setMeasuredHeight] = useState<number | null>(null);

  // The next row may be pressed while this one's sheet still slides out, or before it has covered them.
  if (visible !== shown.visible || (visible && about !== shown.about)) {
    setShown({ visible, about, openings: shown.openings + Number(visible) });
    if (visible) setMounted(true);
  }

  useEffect(() => {
    if (!mounted) return;
    const slide = { ...(visible ? SLIDE_IN : SLIDE_OUT), useNativeDriver: NATIVE_DRIVER };
    Animated.timing(progress, slide).start(({ finished }) => {
      if (finished && !visible) setMounted(false);
    });
  }, [mounted, progress, visible]);

  if (!mounted) return null;

  // Until it is measured, as far down as the window is high: no sheet shows above the edge from there.
  const below = measuredHeight ?? window.height;
  const sheet = {
    backgroundColor: colors.background,
    borderTopLeftRadius: radius.xl,
    borderTopRightRadius: radius.xl,
    padding: space.lg,
    paddingBottom: space.lg + insets.bottom,
    gap: space.md,
    boxShadow: shadow,
    transform: [{ translateY: progress.interpolate({ inputRange: [0, 1], outputRange: [below, 0] }) }],
  };

  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      aria-label={label}
      onRequestClose={onClose}
    >
      {visible ? <BrowserBack onBack={onClose} /> : <PressesThrough />}
      {/* What slides out takes no more presses: nothing is chosen twice. */}
      <View style={[styles.fill, !visible && styles.untouchable]}>
        <Animated.View
          style={[StyleSheet.absoluteFill, { backgroundColor: colors.overlay, opacity: progress }]}
        >
          <Pressable role="button" aria-label={t('common.close')} onPress={onClose} style={styles.fill} />
        </Animated.View>
        <KeyboardAvoidingView behavior="padding" style={[styles.window, { paddingTop: insets.top }]}>
          <Animated.View
            style={[styles.sheet, sheet]}
            onLayout={(event) => setMeasuredHeight(event.nativeEvent.layout.height)}
          >
            <View style={[styles.handle, { backgroundColor: colors.border, marginTop: -space.sm }]} />
            {/* The screen under it has nothing to lead to in here. */}
            <ErrorWatcher key={shown.openings} value={null}>
              {children}
            </ErrorWatcher>
          </Animated.View>
        </KeyboardAvoidingView>
      </View>
    </Modal>
  );
}

/**
 * To be awaited between closing a sheet and opening one of the phone's own pickers, which may come up over the
 * sheet while it still slides out.
 */
export async function afterSheetClosed(): Promise<void> {}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  untouchable: { pointerEvents: 'none' },
  window: { flex: 1, justifyContent: 'flex-end', pointerEvents: 'box-none' },
  sheet: { flexShrink: 1 },
  handle: { alignSelf: 'center', width: 40, height: 4, borderRadius: 2 },
});
