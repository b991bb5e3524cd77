/**
 * What the layout places and the user stacks is drawn twice: an unseen `FlowCopy` keeps its room in the card's column,
 * and the one that is seen is `Lifted` onto a layer of its own, at the box that was measured.
 */
import { type ReactNode, useState } from 'react';
import { type HostInstance, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { sameValue } from '@/data/values/same-value';
import { MotionClock } from '@/ui/kit/motion-clock';

import { STILL_MS } from '../motion/timing';
import type { Rect } from '../movable/snapping';

type Boxes = Readonly<Partial<Record<string, Rect>>>;

export interface Flow extends ReturnType<typeof createGauge> {
  /** On the card, by the id of the piece. */
  boxes: Boxes;
}

export function useFlow(): Flow {
  const [boxes, setBoxes] = useState<Boxes>({});
  const [gauge] = useState(() =>
    createGauge((id, box) =>
      setBoxes((known) => (sameValue(known[id], box) ? known : { ...known, [id]: box })),
    ),
  );
  return { ...gauge, boxes };
}

function createGauge(onBox: (id: string, box: Rect) => void) {
  const copies = new Map<string, HostInstance>();
  let card: HostInstance | null = null;
  return {
    /** The `ref` of a view that covers the card and holds the copies. */
    setCard(view: HostInstance | null) {
      card = view;
    },
    setCopy(id: string, view: HostInstance | null) {
      if (view) copies.set(id, view);
      else copies.delete(id);
    },
    /** For the `onLayout` of whatever can push a copy aside: a browser tells a view only that its size has changed. */
    remeasure() {
      if (!card) return;
      for (const [id, view] of copies) view.measureLayout(card, (x, y, w, h) => onBox(id, { x, y, w, h }));
    },
  };
}

interface PieceProps {
  flow: Flow;
  id: string;
  children?: ReactNode;
}

export function FlowCopy({ flow, id, style, children }: PieceProps & { style?: StyleProp<ViewStyle> }) {
  return (
    <View
      ref={(view) => flow.setCopy(id, view)}
      aria-hidden
      collapsable={false}
      onLayout={flow.remeasure}
      style={[style, styles.copy, flow.boxes[id] && styles.unseen]}
    >
      <MotionClock value={STILL_MS}>{children}</MotionClock>
    </View>
  );
}

export function Lifted({ flow, id, children }: PieceProps) {
  const box = flow.boxes[id];
  if (!box) return null;
  // A little larger, or a text that was measured to the pixel would break its line.
  const room = { left: box.x - 4, top: box.y - 2, width: box.w + 8, height: box.h + 4 };
  return <View style={[styles.lifted, room]}>{children}</View>;
}

const styles = StyleSheet.create({
  copy: { pointerEvents: 'none' },
  unseen: { opacity: 0 },
  lifted: { position: 'absolute', alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
});
