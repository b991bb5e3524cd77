/*
 * Keeps one registry per card, through which its elements are measured against each other and the
 * guides of a snap get drawn. Elements add their views, and `SnapGuides` gives its own view as the
 * card's area. When a drag begins, `measureAround` turns these views into rectangles in the
 * window. The dragging element then sets `guides`, and `SnapGuides` draws them. Without a mounted
 * `SnapGuides` there is no area, so nothing can snap.
 */
import { createContext, type ReactNode, useContext, useEffect, useRef, useState } from 'react';
import { type HostInstance, StyleSheet, View } from 'react-native';

import { createSignal, useSignal } from '@/platform/runtime/signal';
import { useTheme } from '@/ui/theme/theme-context';

import { type Guide, NO_SNAP, type Rect, type Surroundings } from './snapping';

/** Lets the elements of one card see each other. */
function createRegistry() {
  const elements = new Set<HostInstance>();
  let area: HostInstance | null = null;
  return {
    guides: createSignal(NO_SNAP.guides),
    setArea(view: HostInstance | null) {
      area = view;
    },
    add(view: HostInstance) {
      elements.add(view);
      return () => void elements.delete(view);
    },
    /** All at once, before the finger has got far. None where the card or the element can't be measured. */
    async measureAround(view: HostInstance | null): Promise<Surroundings | null> {
      const rest = [...elements].filter((other) => other !== view);
      // `Promise.all` keeps the order, so the first two results are the card and the dragged
      // element, even when one is null. Another element that can't be measured is just left out.
      const [card, self, ...others] = await Promise.all([area, view, ...rest].map(inWindow));
      return card && self ? { card, self, others: others.filter((other) => other !== null) } : null;
    },
  };
}

function inWindow(view: HostInstance | null): Promise<Rect | null> {
  return new Promise((resolve) => {
    // A view with neither width nor height counts as not measured. One side is enough, so a flat
    // line still has a rectangle.
    if (view) view.measureInWindow((x, y, w, h) => resolve(w || h ? { x, y, w, h } : null));
    else resolve(null);
  });
}

type SnapRegistry = ReturnType<typeof createRegistry>;

const Context = createContext<SnapRegistry | null>(null);

export function SnapProvider({ children }: { children: ReactNode }) {
  // The function is handed over, not called, so the registry is made once and outlives later
  // renders together with the views in it.
  const [registry] = useState(createRegistry);
  return <Context value={registry}>{children}</Context>;
}

export function useSnapRegistry(): SnapRegistry {
  const registry = useContext(Context);
  if (!registry) throw new Error('What snaps must stand inside of a <SnapProvider>');
  return registry;
}

/** Lies over the card, marks its area, and shows what a dragged element has snapped to. */
export function SnapGuides() {
  const { colors } = useTheme();
  const registry = useSnapRegistry();
  const guides = useSignal(registry.guides);
  const view = useRef<HostInstance>(null);

  useEffect(() => {
    registry.setArea(view.current);
    return () => registry.setArea(null);
  }, [registry]);

  return (
    <View ref={view} collapsable={false} style={styles.area}>
      {guides.map((guide) => (
        <View
          key={String(guide.vertical)}
          testID="snap-guide"
          style={[styles.guide, lineOf(guide), { backgroundColor: colors.danger }]}
        />
      ))}
    </View>
  );
}

/**
 * Half a unit back puts the middle of the line on `at`: for 100 it covers 99.5 to 100.5.
 */
function lineOf({ vertical, at, from, to }: Guide) {
  return vertical
    ? { left: at - 0.5, top: from, width: 1, height: to - from }
    : { left: from, top: at - 0.5, width: to - from, height: 1 };
}

const styles = StyleSheet.create({
  area: { ...StyleSheet.absoluteFill, zIndex: 999, pointerEvents: 'none' },
  guide: { position: 'absolute' },
});
