/*
 * Stacks the scrolling part and an optional bar inside `KeyboardAvoid`, so both move up with the
 * keyboard. The bar is measured after layout, and its height is reported together with the safe
 * area as the space that toasts keep clear of.
 */
import { type ComponentProps, type ReactNode, useState } from 'react';
import { ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Enter } from '../kit/enter';
import { useTheme } from '../theme/theme-context';
import { KeyboardAvoid } from './keyboard-avoid';
import { useToastObstacle } from './toast-context';

/** Draws a windowed list in the scroll view's place, with the `children` as its header. */
export type RenderList = (scroller: Pick<ScrollViewProps, 'onScroll'> & { children: ReactNode }) => ReactNode;

interface ScreenBodyProps extends Pick<ComponentProps<typeof ScrollView>, 'ref' | 'onScroll'> {
  children?: ReactNode;
  /** Stays at the bottom, above the keyboard and below toasts. */
  bar?: ReactNode;
  barBackground?: string;
  /**
   * Replaces the `ScrollView`. It gets `onScroll` and the children but not the `ref`, which stays
   * unset here.
   */
  list?: RenderList;
}

/** What scrolls in a modal screen, and the bar below it. */
export function ScreenBody({ children, bar, barBackground, list, ...scroller }: ScreenBodyProps) {
  const { colors, space } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const [barHeight, setBarHeight] = useState(0);
  // With a bottom inset of 34 and a bar of 60 this is 94. Without a bar it is 34, whatever height
  // was measured before.
  useToastObstacle(bottom + (bar ? barHeight : 0));

  const barLook = {
    paddingHorizontal: space.lg,
    paddingVertical: space.sm,
    backgroundColor: barBackground ?? colors.background,
  };
  // `handled` lets a button react to the first tap while the keyboard is open, instead of that tap
  // only closing it.
  return (
    <KeyboardAvoid>
      <Enter style={styles.fill}>
        {list ? (
          list({ onScroll: scroller.onScroll, children })
        ) : (
          <ScrollView
            {...scroller}
            keyboardShouldPersistTaps="handled"
            scrollEventThrottle={16}
            contentContainerStyle={[styles.content, { padding: space.lg, gap: space.lg }]}
          >
            {children}
          </ScrollView>
        )}
      </Enter>
      {bar && (
        <View onLayout={(event) => setBarHeight(event.nativeEvent.layout.height)} style={barLook}>
          {bar}
        </View>
      )}
    </KeyboardAvoid>
  );
}

/**
 * `flexGrow` stretches short content to the full height, while longer content still scrolls.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { flexGrow: 1 },
});
